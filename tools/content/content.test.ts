import { readFileSync } from 'node:fs';
import { describe, expect, it } from 'vitest';
import { stepper } from '../../src/stepper/kit/model';
import { checkReadOuts } from './figures';
import { readContent } from './index';
import { faultLine, pathOf, Report } from './report';
import { summaryOf } from './summary';

/** The books themselves are the fixture: each case breaks one thing in them and expects to be told. */
const load = (...paths: string[]) => new Map(paths.map((path) => [path, readFileSync(pathOf(path), 'utf8')]));
const ana = () => load('books/ana/book.yaml', 'books/ana/index.yaml');
const ana2 = () => load('books/ana2/book.yaml', 'books/ana2/index.yaml');
const czds = () =>
  load('books/czds/book.yaml', 'books/czds/contents.yaml', 'books/czds/summaries/06.yaml', 'glossary.yaml');
const book = (id: string) => () => load(`books/${id}/book.yaml`);
const boards = () =>
  load('books/alg3/book.yaml', ...['duoxiang', 'pailie', 'gailv'].map((name) => `models/pages/${name}.yaml`));
const told = (files: Map<string, string>) => readContent(files).faults.map(({ text }) => text);

type Case = [
  rule: string,
  files: () => Map<string, string>,
  file: string,
  from: string | RegExp,
  to: string,
  fault: string,
];

const POINT = 'books/czds/book.yaml';
const SUMMARY = 'books/czds/summaries/06.yaml';
const INDEX = 'books/ana/index.yaml';

const texts: Case[] = [
  ['comment behind a text', czds, POINT, /brief: (.)/, 'brief: $1 #', '" #" cuts the text off'],
  ['unpaired dollar', czds, SUMMARY, 'one: ', 'one: $', 'unpaired dollar sign'],
  ['formula', czds, SUMMARY, 'one: ', 'one: $\\frac{1$', 'formula “\\frac{1”'],
  ['control character', czds, SUMMARY, 'one: ', 'one: \u200b', 'control character U+200b'],
  ['stray <', czds, SUMMARY, 'one: ', 'one: a<b', 'stray “<”'],
  ['text like an alias', czds, POINT, 'title: ', 'title: *', 'must stand in single quotes'],
  ['text like an anchor', czds, SUMMARY, 'one: ', 'one: &', 'must stand in quotes'],
  [
    'colon of a Chinese keyboard',
    czds,
    SUMMARY,
    '  one: ',
    '  one：',
    'a field needs a colon “:” (not “：”)',
  ],
  ['bracket without end', czds, SUMMARY, 'one: ', 'one: [', 'or a bracket opened above has no end'],
  ['open bold run', czds, SUMMARY, '</b>', '', '<b> opened'],
  ['key twice', czds, SUMMARY, 'ds6-2:', 'ds6-1:', 'Map keys must be unique'],
  ['unknown field', czds, SUMMARY, '  pit:', '  pitt:', 'no field is called “pitt” here'],
  ['missing field', czds, SUMMARY, /\n {2}one: .*/, '', 'one: is missing'],
  ['glossary', czds, SUMMARY, 'one: ', 'one: 图像', 'the junior books say “图象”'],
  ['summaries alike', czds, SUMMARY, /(one: .*)([\s\S]*?)one: .*/, '$1$2$1', 'ds6-2 says the same as ds6-1'],
  ['summary without section', czds, SUMMARY, 'ds6-1:', 'ds6-99:', '“ds6-99” is no point of this book'],
  ['file name', czds, POINT, '', '', 'no kind of content has a file of this name'],
];

const points: Case[] = [
  ['id twice', czds, POINT, 'id: ds1-2\n', 'id: ds1-1\n', 'the id “ds1-1” is taken'],
  [
    'length of a title',
    czds,
    POINT,
    /title: .*/,
    `title: ${'长'.repeat(33)}`,
    'must have 1 to 32 characters, has 33',
  ],
  ['length of a brief', czds, POINT, /brief: .*/, 'brief: 太短了', 'must have 4 to 81 characters, has 3'],
  ['two briefs alike', czds, POINT, /(brief: .*)([\s\S]*?)brief: .*/, '$1$2$1', 'already stands at “ds1-1”'],
  ['tag grammar', czds, POINT, /tag: §1\.1 · /, 'tag: 1.1-', 'must be a section number'],
  ['tag and id', czds, POINT, /tag: §1\.1 /, 'tag: §1.2 ', 'the tag of “ds1-1” must begin with “§1.1 · ”'],
  ['kind by id', ana, 'books/ana/book.yaml', /\n +hide: 1/, '', 'or its hide and ex are wrong'],
  ['page to be written', czds, SUMMARY, 'ds6-2:', 'ds6-99:', '“ds6-2” has no section page yet'],
  ['technique card', ana2, 'books/ana2/book.yaml', '招：', '', 'are called “招：…”'],
  [
    'review titles',
    book('alg1'),
    'books/alg1/book.yaml',
    /(id: d1-rvA\n +title: ).*/,
    '$1其他',
    'must say 小结, 复习 or 习题',
  ],
  [
    'titles for quiz types',
    book('spc'),
    'books/spc/book.yaml',
    '点到平面',
    '点到面',
    'no title holds “点到平面”',
  ],
];

const tables: Case[] = [
  ['index numbers', ana, INDEX, '定理:2.2.2:', '定理:2.2.9:', 'stands where 定理 2.2.2 must stand'],
  ['order of kinds', ana, INDEX, /( +定义:2\.2\.1:.*\n)( +定理:2\.2\.1:.*\n)/, '$2$1', 'the kinds stand as'],
  ['pages', ana, INDEX, 'from: 33', 'from: 500', 'has the pages 500–45'],
  ['link to nothing', ana, INDEX, '{ to: q-ch1a }', '{ to: q-none }', '“q-none” is no point'],
  ['every point is reached', ana, INDEX, '{ to: q-ch1a }', '{}', 'no item of the index leads to “q-ch1a”'],
  [
    'row without point',
    czds,
    'books/czds/contents.yaml',
    ', 1.16',
    ', 1.17 别的',
    'section 1.17 has no point',
  ],
];

const question = (ans: string) => `{ q: 问, opts: [甲, 乙, 丙], ans: ${ans}, why: 因为 }`;
const lecture = (ans: string) => `u-count:
  gate: [{ b: ana, id: u-none }]
  diag: ${question(ans)}
  defn: { l1: { t: 一, text: 二 }, formal: 三, pieces: [], note: 四, l3: { t: 五, items: [], tip: 六 }, ask: ${question('A')} }
  example: ${question('C')}
`;
const card = (also: string) =>
  `q-uniq: { quick: 1, one: 一, keys: [二], pit: 三, hook: 四, also: ${also} }\n`;
const LECTURES = 'books/ana/lectures/1.yaml';
const SOURCE = 'books/ana/source/2.yaml';
const withFigures = () =>
  ana().set(
    LECTURES,
    `${lecture('B').replace('u-none', 'u-map')}  visual: { type: mapm, i0: 3, title: 图, text: 拖, fig: diag }\n` +
      'q-uniq: { quick: 1, one: 一, keys: [二], pit: 三, hook: 四, visual: { type: seq, title: 图, text: 拖 } }\n',
  );
const withLecture = () => ana().set(LECTURES, lecture('B').replace('u-none', 'u-map'));
const withHints = () => ana().set(LECTURES, lecture('B').replace('why: 因为', '$&, hint: [一, 二]'));
const withCard = () => ana().set(LECTURES, card('定理 2.2.2'));
const withSource = () =>
  ana().set(SOURCE, '定理:2.2.1:\n  text: [<b>定理 2.2.1（唯一性）</b>　只有一个。]\n  fig: diag\n');

const lectures: Case[] = [
  ['answer as a number', withLecture, LECTURES, 'ans: B', 'ans: 1', 'diag.ans: must be the letter'],
  ['answer outside the options', withLecture, LECTURES, 'ans: B', 'ans: D', 'diag.ans: names no option'],
  [
    'option that a text names',
    withLecture,
    LECTURES,
    'why: 因为',
    'why: D 漏了负号',
    'names an option too many',
  ],
  ['capital in a question', withLecture, LECTURES, 'q: ', 'q: 点 A ', 'which reads as an option'],
  ['portal to nothing', withLecture, LECTURES, 'id: u-map', 'id: u-none', 'the portal leads to “u-none”'],
  [
    'lecture of no point',
    withLecture,
    LECTURES,
    'u-count:',
    'u-nobody:',
    '“u-nobody” is no point of this book',
  ],
  [
    'lecture in a junior book',
    () => load('books/alg1/book.yaml', 'books/alg1/lectures/d1-log.yaml'),
    'books/alg1/book.yaml',
    'stage: 高中',
    'stage: 初中',
    'a junior book has section pages, not lectures',
  ],
  [
    'another road that leads elsewhere',
    withLecture,
    LECTURES,
    '  diag:',
    '  ext: { save: 省, items: [{ name: 课本暗线 · 名, stmt: 话, apply: 来历 }] }\n  diag:',
    'no item of ext works the example',
  ],
  ['slider', withFigures, LECTURES, 'type: mapm', 'type: mapn', 'no slider is called “mapn”'],
  ['older slider on a card', withFigures, LECTURES, 'type: seq', 'type: nest', 'no slider is called “nest”'],
  ['first stop', withFigures, LECTURES, 'i0: 3', 'i0: 4', 'has the stops 0 to 3, so no stop 4'],
  ['figure', withFigures, LECTURES, 'fig: diag', 'fig: diagram', 'no figure is called “diagram”'],
  [
    'method without a hint',
    withLecture,
    LECTURES,
    'why: 因为',
    'why: 因为, mm: yd',
    'its hint come together',
  ],
  [
    'hints of a question',
    withHints,
    LECTURES,
    'hint: [一, 二]',
    'hint: [一]',
    'question 1 of 3: needs “hint”',
  ],
  ['item named in a card', withCard, LECTURES, '2.2.2', '2.2.9', 'names 定理 2.2.9, which no index has'],
  [
    'head of a wording',
    withSource,
    SOURCE,
    '<b>定理 2.2.1',
    '<b>定理 2.2.2',
    'must begin with “<b>定理 2.2.1</b>”',
  ],
  ['figure of a wording', withSource, SOURCE, 'fig: diag', 'fig: diagram', 'there is no figure “diagram”'],
  [
    'chapter that a book speaks of',
    czds,
    'books/czds/contents.yaml',
    'title: 常用对数',
    'title: 对数',
    '“常用对数” is no chapter of this book',
  ],
];

const BOARD = 'models/pages/gailv.yaml';
const whiteboards: Case[] = [
  ['name of a chapter', boards, BOARD, '概率', '概率论', '“alg3:概率论” is no chapter'],
  ['chapter without page', boards, BOARD, '概率', '概率论', 'no whiteboard page in models/pages/ has'],
  ['two pages', boards, BOARD, 'alg3:概率', 'alg3:多项式', '“alg3:多项式” has a page already: duoxiang'],
  ['field of a page', boards, BOARD, 'tip:', 'tips:', 'no field is called “tips” here'],
];

const CARDS = 'methods/trigonometry.yaml';
const LINKS = 'methods/links.yaml';
const cards = () => load('books/alg1/book.yaml', 'books/alg2/book.yaml', CARDS);
const withLinks = () => withLecture().set(CARDS, cards().get(CARDS)!).set(LINKS, 'u-map: diag yd\n');

const methods: Case[] = [
  ['category', cards, CARDS, 'cat: 三角', 'cat: 三角学', 'is no category of method cards'],
  ['related lecture', cards, CARDS, 'rel: [d3-jhhc', 'rel: [d3-none', '“d3-none” is no point'],
  ['name of a level in a text', cards, CARDS, 'sig: ', 'sig: 进阶', '“进阶” is the name of a level'],
  ['link to nothing', withLinks, LINKS, 'yd', 'ydd', 'no method card is called ydd'],
  ['slot of a link', withLinks, LINKS, 'diag yd', 'diagg yd', 'must read “diag/ask ebj, ex hj”'],
  ['question without its method', withLinks, LINKS, 'u-map', 'u-count', 'the method of “diag” must be “yd”'],
];

describe('each rule bites', () => {
  it.each([...texts, ...points, ...tables, ...lectures, ...whiteboards, ...methods])(
    '%s',
    (rule, files, file, from, to, fault) => {
      const sound = files();
      const broken = new Map(sound);
      const text = sound.get(file)!;
      if (rule === 'file name') broken.set('books/czds/boook.yaml', text);
      else {
        broken.set(file, text.replace(from, to));
        expect(broken.get(file), 'the case must change the file').not.toBe(text);
      }
      expect(told(sound).join('\n')).not.toContain(fault);
      expect(told(broken).join('\n')).toContain(fault);
    },
  );
});

it('the summary of the library tells what went missing', () => {
  const points = load('books/spc/book.yaml').get('books/spc/book.yaml')!;
  const summary = (text: string) => summaryOf(readContent(new Map([['books/spc/book.yaml', text]])).library);
  expect(summary(points)).toContain('spc: 25 points');
  expect(summary(points.replace(/ {2}- id: sv-def\n(?: {4}.*\n)+/, ''))).toContain('spc: 24 points');
});

it('a file that cannot be read is named with its line, and nothing that follows from its absence', () => {
  const files = czds();
  files.set(SUMMARY, files.get(SUMMARY)!.replace('one: ', 'one: 注意: '));
  expect(readContent(files).faults.map(faultLine)).toEqual([
    `content/${SUMMARY}:7  a text that holds “: ” must stand in quotes`,
  ]);
});

it.each([
  ['   one: ', 'this line is not indented like its neighbours, or a bracket opened above has no end'],
  [' one: ', 'this line or the next is not indented like its neighbours'],
  ['\tone: ', 'lines are indented with spaces, not with tabs'],
])('a line that begins with %j is one fault, not several', (begin, fault) => {
  const files = czds();
  files.set(SUMMARY, files.get(SUMMARY)!.replace('  one: ', begin));
  expect(told(files)).toEqual([fault]);
});

it('a point knows its chapter: by its tag, else by the printed index', () => {
  const { library } = readContent(
    new Map([...ana(), ...load('books/plg/book.yaml', 'books/alg1/book.yaml')]),
  );
  const place = (id: string) => {
    const { tag, ch, sec, extra } = library.points.get(id)!.point;
    return [tag.split(' · ')[0], ch, sec, extra];
  };
  expect(place('d1-rfn')).toEqual(['1.10', 1, 10, undefined]);
  expect(place('ap1-region')).toEqual(['*1.7', 1, 7, 1]);
  expect(place('u-map')).toEqual(['§2', 1, 2, undefined]);
  expect(place('u-seq').slice(1)).toEqual([2, 2, undefined]);
});

it('the notes of sliders are read like content', () => {
  const report = new Report();
  const broken = stepper('x', [1, 2], { cells: () => [], note: '看 $\\frac{1$ 和 |x|<eps' });
  const silent = stepper('x', [1], { cells: () => [].at(0)!, note: '' });
  checkReadOuts(report, { seq: broken, mono: silent });
  expect(report.faults.map(faultLine)).toEqual([
    expect.stringMatching(/^src\/stepper\/analysis1\/\w+\.ts:\d+ {2}formula “\\frac\{1”: /),
    expect.stringContaining('stray “<” in “<eps'),
    expect.stringContaining('no read-out at stop 0: '),
  ]);
});

it('what a second reader should look at', () => {
  const asked = (q: string, key: string, why = '因为') =>
    `{ q: ${q}, opts: [甲, ${key}, 丙], ans: B, why: ${why} }`;
  const repeated = '零向量和每一个向量都平行';
  const files = ana().set(
    LECTURES,
    `u-count:
  diag: ${asked('甲和乙', '乙')}
  defn: { l1: { t: 一, text: ${repeated}。 }, formal: 叫作<b>共面</b>。, pieces: [], note: 四, l3: { t: 五, items: [], tip: $2+3=6$ }, ask: ${asked('哪些共面', '丁')} }
  example: ${asked('哪一句对', repeated)}
  quiz: [${asked('甲和乙', '乙')}, ${asked('$B$ 在哪里', '戊', '选 B 的对，B 在线上')}]
`,
  );
  expect(readContent(files).doubts.map(({ line, text }) => `${line} ${text}`)).toEqual([
    '1 2+3 = 6 is false',
    "3 u-count: L1 doesn't say what 共面 means",
    `4 u-count: “${repeated}” stands above the question: “${repeated}”`,
    '5 u-count: B is an option and a name of the question: write 「选 B」',
    '5 u-count: u-count asks the same: “甲和乙”',
  ]);
});
