import { type CataloguePoint, pointOf } from '../catalogue/books';
import { alsoLink } from '../catalogue/examples';
import { hooks } from '../catalogue/hooks';
import { words } from '../catalogue/markup';
import { linkKeys, linkOf, sourceOf } from '../catalogue/toc';
import type { TocSrcEntry } from '../catalogue/types';
import { act } from '../shell/act';
import { button, choice, link, ONWARD } from '../shell/markup';
import { figBox } from './figures';
import { QK_OPEN, QUICK_SRC } from './folds';
import { card, foldHeader, keyPoints, lines, pitfall, RETOLD } from './markup';
import { itemsOf } from './source-box';
import type { Drawn } from './steps';
import type { QuickCard } from './types';
import { muReuse, stepperOf } from './visual';

/** Says what the card has, and where there is more. */
const about = ({ visual }: QuickCard) =>
  `这一条是速览：一句话${visual?.type ? ' + 图' : ''} + 关键点 + 坑。想要诊断题、五步追问的完整版，就看标着「精讲」的知识点。`;

export function quickCard(point: CataloguePoint, record: QuickCard): Drawn {
  const { trick, one, visual } = record;
  const technique = trick
    ? `<div class="remark gold"><b>招：${words(trick.name)}</b><p>什么时候用：${words(trick.when)}</p></div>`
    : '';
  const model = stepperOf(visual?.type, visual?.i0);
  const figure = model
    ? card(
        '模型 · 拖动看变化',
        `<h2>${words(visual!.title)}</h2>${lines([visual!.text])}${model.markup}${muReuse(visual!.type, point.id)}`,
      )
    : '';
  return {
    markup: card('速览 · 一屏看完', technique + lines([one], 'qk-one')) + figure + details(point, record),
    model,
  };
}

/** The index items with a wording that a card quotes. */
export const sourcesOf = (id: string, { src }: QuickCard): string[] =>
  [...new Set([...itemsOf(src), ...linkKeys(id)])].filter(sourceOf);

function details({ id, book }: CataloguePoint, record: QuickCard): string {
  const { keys, pit, hook, also } = record;
  const open = Boolean(QK_OPEN[id]);
  const header = foldHeader({
    left: '要点 · 坑 · 出处',
    closed: `${also ? '· 多出处 ' : ''}关键 ${keys.length} 点 · 坑 · 顺口话`,
    open,
    toggle: act('qkToggle', id),
  });
  const again = also ? `<p>这一招还用在：${alsoLink(also, id)}</p>` : '';
  const body = open ? keyPoints(keys) + pitfall(pit) + lines([hook], 'remark') + again : '';
  return `<section class="card">${header}${body}${sourceList(id, book, sourcesOf(id, record))}<p class="note">${about(record)}</p></section>`;
}

function sourceList(id: string, book: string, keys: string[]): string {
  const [first] = keys;
  if (!first) return '';
  const chosen = QUICK_SRC[id];
  const label = keys.every((key) => key.startsWith('例:'))
    ? '这一招还用在 · 点一个看原文'
    : '出处 · 点一个看教材原文';
  const chip = (key: string) => choice(key.replace(':', ' '), key === chosen, act('srcPick', key));
  const chips =
    keys.length > 1 ? `<p class="lab">${label}</p><div class="chips">${keys.map(chip).join('')}</div>` : '';
  const entry = chosen === undefined ? undefined : sourceOf(chosen);
  if (!entry) return chips + button(`看教材原文（${sourceOf(first)!.page}）`, act('srcPick', first), 'ghost');
  return chips + sourcePanel(id, book, entry) + alsoTaught(id, linkOf(chosen!));
}

const sourcePanel = (id: string, book: string, { page, text, ex = [], fig }: TocSrcEntry) =>
  `<div class="orig"><p class="orig-head" tabindex="-1"><b>教材原文</b><span class="at">${book} · ${page}</span></p>
    <div class="ob">${lines(text, 'otxt')}${figBox(fig)}${ex.length ? `<p class="lab">本节例题 · 点开看题面与解答</p>${ex.map(worked).join('')}` : ''}
    <p class="ofoot">（据原书${RETOLD}；${fig ? '图是另画的' : '图形与图表未录入'}。）</p>${hooks.passageChips(text, id)}</div></div>`;

const worked = ({ n, q, s }: { n: string; q: string; s?: string }) =>
  `<details class="more"><summary>例${n}</summary>${lines(s ? [q, `解：${s}`] : [q])}</details>`;

function alsoTaught(id: string, other: string | undefined): string {
  if (!other || other === id) return '';
  const title = words(pointOf(other)?.title ?? '对应知识点');
  return link(`这条也在「${title}」里讲${ONWARD}`, act('srcOpen', other));
}
