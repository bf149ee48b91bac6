import { describe, expect, test } from 'vitest';
import { Device, World } from './engine.sim';
import { familyOf, REMOVALS } from './keys';
import { withChanges } from './records';
import { withAct } from './removals';

const world = () => new World(() => 0.5);
const DONE = 'jv_done_v1';
const WORDS = 'jv_words_v1_gen';
const STORIES = 'jv_en_prog_gen';
const BANK = 'qj:qz:lib:v1';

/** What the app does when the learner removes a record, or puts it there. */
const act = (device: Device, key: string, what: 'removed' | 'put', id: string, entry?: unknown) => {
  device.write(key, withChanges(familyOf(key)!, device.read(key, null), new Map([[id, entry]])));
  const notes = device.read(REMOVALS + key, null);
  device.write(REMOVALS + key, withAct(notes, what, [id], device.world.now));
};

const cloudHas = (w: World, key: string, value: unknown, account = 'ann') =>
  w.values(account).set(key, JSON.stringify(value));

describe('what a learner does is in the cloud within one tick', () => {
  test('a page left at once: the change goes out at the next start', async () => {
    const w = world();
    cloudHas(w, DONE, ['a']);
    const phone = new Device(w, 'ann');
    await w.pass(30_000);
    phone.write(DONE, ['a', 'b']);
    phone.start();
    await w.pass(2_000);
    expect(w.value('ann', DONE)).toEqual(['a', 'b']);
  });

  test('an unchanged device asks for nothing but the pull', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(DONE, ['a']);
    await w.pass(100_000);
    phone.requests = [];
    await w.pass(130_000);
    expect(phone.requests).toEqual(['GET /api/kv', 'GET /api/kv/jv_done_v1']);
  });
});

describe('what was taken back stays taken back', () => {
  test.each([
    [
      'a word forgotten',
      WORDS,
      [{ w: 'tide', stage: 4, due: '2030-01-09' }],
      [{ w: 'tide', stage: 0, due: '2030-01-02' }],
    ],
    ['a story begun afresh', STORIES, { fox: { max: 4 } }, {}],
  ])('%s, and the app closed at once', async (_, key, before, after) => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(key, before);
    await w.pass(200_000);
    phone.write(key, after);
    phone.start();
    await w.pass(400_000);
    expect(phone.read(key, null)).toEqual(after);
    expect(w.value('ann', key)).toEqual(after);
  });

  test('marked on the phone, un-marked on the tablet within the same minute', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(DONE, ['a', 'b']);
    await w.pass(8_000);
    const tablet = new Device(w, 'ann');
    await w.pass(3_000);
    expect(tablet.read(DONE, null)).toEqual(['a', 'b']);
    act(tablet, DONE, 'removed', 'b');
    await w.pass(40 * 60_000);
    expect(w.value('ann', DONE)).toEqual(['a']);
    for (const device of [phone, tablet]) expect(device.read(DONE, null)).toEqual(['a']);
  });

  test.each(['online', 'out of reach', 'closed at once', 'cleared at once'])(
    'a set deleted on a phone that is %s goes everywhere, and stays away',
    async (how) => {
      const w = world();
      const [phone, tablet] = [new Device(w, 'ann'), new Device(w, 'ann')];
      phone.write(BANK, [{ id: 'b1' }, { id: 'b2' }]);
      await w.pass(400_000);
      phone.online = how !== 'out of reach';
      act(phone, BANK, 'removed', 'b1');
      if (how === 'closed at once') phone.start();
      if (how === 'cleared at once') {
        phone.storage.delete(BANK);
        phone.engine.forget(BANK);
      }
      await w.pass(400_000);
      phone.online = true;
      await w.pass(400_000);
      // An older app, or one that was long under way, brings it back.
      cloudHas(w, BANK, [{ id: 'b2' }, { id: 'b1' }]);
      await w.pass(400_000);
      for (const device of [phone, tablet]) expect(device.read(BANK, null)).toEqual([{ id: 'b2' }]);
      expect(w.value('ann', BANK)).toEqual([{ id: 'b2' }]);
    },
  );

  test.each([
    ['before', []],
    ['after', [{ id: 'b1', stars: { 0: 1 } }]],
  ])('a set deleted on the phone, and starred on a tablet out of reach %s that', async (when, left) => {
    const w = world();
    const [phone, tablet] = [new Device(w, 'ann'), new Device(w, 'ann')];
    phone.write(BANK, [{ id: 'b1' }]);
    await w.pass(400_000);
    tablet.online = false;
    const star = () => act(tablet, BANK, 'put', 'b1', { id: 'b1', stars: { 0: 1 } });
    if (when === 'before') star();
    await w.pass(60_000);
    act(phone, BANK, 'removed', 'b1');
    await w.pass(400_000);
    if (when === 'after') star();
    await w.pass(60_000);
    tablet.online = true;
    await w.pass(400_000);
    for (const device of [phone, tablet]) expect(device.read(BANK, null)).toEqual(left);
    expect(w.value('ann', BANK)).toEqual(left);
  });

  test.each([0, 5_000, 100_000, 400_000])(
    'a set deleted on a phone out of reach, and put back as it was on a tablet that is heard of %i ms on',
    async (wait) => {
      const w = world();
      const [phone, tablet] = [new Device(w, 'ann'), new Device(w, 'ann')];
      phone.write(BANK, [{ id: 'b1' }]);
      await w.pass(400_000);
      phone.online = false;
      tablet.online = false;
      act(phone, BANK, 'removed', 'b1');
      await w.pass(1_000);
      act(tablet, BANK, 'put', 'b1', { id: 'b1' });
      phone.online = true;
      await w.pass(wait);
      tablet.online = true;
      await w.pass(800_000);
      for (const device of [phone, tablet]) expect(device.read(BANK, null)).toEqual([{ id: 'b1' }]);
      expect(w.value('ann', BANK)).toEqual([{ id: 'b1' }]);
    },
  );

  test('a story finished on the tablet, begun anew on the phone and answered at once', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    cloudHas(w, STORIES, { fox: { max: 4, done: true } });
    await w.pass(130_000);
    expect(phone.read(STORIES, null)).toMatchObject({ fox: { max: 4, done: true } });
    phone.write(STORIES, { fox: { max: 0 } });
    await w.pass(10_000);
    expect(w.value('ann', STORIES)).toMatchObject({ fox: { max: 0 } });
  });
});

describe('a device that holds less never empties the cloud', () => {
  test('a new phone whose first fetch fails', async () => {
    const w = world();
    cloudHas(w, DONE, ['a', 'b', 'c']);
    const phone = new Device(w, 'ann');
    phone.online = false;
    await w.pass(1_000);
    phone.write(DONE, ['x']);
    await w.pass(10_000);
    phone.online = true;
    await w.pass(10_000);
    expect(w.value('ann', DONE)).toEqual(['a', 'b', 'c', 'x']);
  });

  test.each([
    ['finished on the bus, begun on the tablet', { max: 4, done: true }, { max: 1 }, { max: 4, done: true }],
    [
      'begun on a new phone, finished on the tablet',
      { max: 1 },
      { max: 4, done: true },
      { max: 4, done: true },
    ],
  ])('a lecture %s', async (_, phones, tablets, cloud) => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.online = false;
    phone.write('jv_uni_v1', { p: phones });
    cloudHas(w, 'jv_uni_v1', { p: tablets });
    await w.pass(10_000);
    phone.online = true;
    await w.pass(10_000);
    expect(w.value('ann', 'jv_uni_v1')).toEqual({ p: cloud });
  });

  test('a lecture finished on the tablet, then gone on with on the phone that began it', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write('jv_uni_v1', { p: { max: 1 } });
    await w.pass(200_000);
    cloudHas(w, 'jv_uni_v1', { p: { max: 4, done: true } });
    await w.pass(200_000);
    phone.write('jv_uni_v1', { p: { max: 2 } });
    await w.pass(200_000);
    expect(w.value('ann', 'jv_uni_v1')).toEqual({ p: { max: 4, done: true } });
    phone.write('jv_uni_v1', { p: { max: 4, done: true, mastery: 3 } });
    await w.pass(10_000);
    expect(w.value('ann', 'jv_uni_v1')).toEqual({ p: { max: 4, done: true, mastery: 3 } });
  });

  test('misses put right on the laptop stay right when a phone that was away comes back with older answers', async () => {
    const w = world();
    const [phone, laptop] = [new Device(w, 'ann'), new Device(w, 'ann')];
    const record = (mastery: number) => ({ p: { max: 4, done: true, mastery, last: `2027-01-0${mastery}` } });
    laptop.write('jv_uni_v1', record(2));
    await w.pass(200_000);
    phone.online = false;
    phone.write('jv_uni_v1', record(3));
    laptop.write('jv_uni_v1', record(5));
    await w.pass(200_000);
    phone.online = true;
    await w.pass(10_000);
    for (const { storage } of [phone, laptop])
      expect(JSON.parse(storage.get('jv_uni_v1')!)).toEqual(record(5));
  });

  test('a lecture half done on the phone, gone on with on the laptop, is at the same place on the phone', async () => {
    const w = world();
    const [phone, laptop] = [new Device(w, 'ann'), new Device(w, 'ann')];
    const answered = (...slots: number[]) => ({
      p: { max: 4, done: false, last: '2027-01-01', ans: Object.fromEntries(slots.map((slot) => [slot, 1])) },
    });
    const onBoth = () => [phone, laptop].map((device) => device.read('jv_uni_v1', null));
    phone.write('jv_uni_v1', answered(40));
    await w.pass(300_000);
    phone.online = false;
    laptop.write('jv_uni_v1', answered(40, 41, 42));
    await w.pass(300_000);
    phone.online = true;
    phone.start();
    await w.pass(10_000);
    expect(onBoth()).toEqual([answered(40, 41, 42), answered(40, 41, 42)]);

    // Gone on with on both while they were apart.
    phone.online = false;
    phone.write('jv_uni_v1', answered(40, 41, 42, 43));
    laptop.write('jv_uni_v1', answered(0, 40, 41, 42));
    await w.pass(300_000);
    phone.online = true;
    await w.pass(300_000);
    expect(onBoth()).toEqual([answered(0, 40, 41, 42, 43), answered(0, 40, 41, 42, 43)]);
  });

  test('an answer corrected on the laptop stays so when a phone without network goes on later, and so do tags; a later paper counts', async () => {
    const w = world();
    const [phone, laptop] = [new Device(w, 'ann'), new Device(w, 'ann')];
    const half = (mastery: number, ans: object, wrong: string[], when: object) => ({
      p: { max: 4, done: true, mastery, last: '2027-01-01', ans, wrong, when },
    });
    const both = () => [phone, laptop].map((device) => device.read('jv_uni_v1', null));
    const begun = { 40: 1, 43: 1, '#sign': 1, '#limit': 1 };
    phone.write('jv_uni_v1', half(3, { 40: 2, 43: 1 }, ['sign', 'limit'], begun));
    await w.pass(300_000);
    phone.online = false;
    // Put right, and the fourth question cleared to be done again.
    laptop.write(
      'jv_uni_v1',
      half(5, { 40: 0 }, ['limit'], { ...begun, 40: 5, 43: 6, '#sign': 5, mastery: 6 }),
    );
    await w.pass(300_000);
    const later = { ...begun, 41: 9, '#order': 9, mastery: 9, paper: 9 };
    phone.write('jv_uni_v1', half(1, { 40: 2, 41: 3, 43: 1 }, ['sign', 'limit', 'order'], later));
    await w.pass(300_000);
    phone.online = true;
    await w.pass(300_000);
    const when = { 40: 5, 41: 9, 43: 6, '#sign': 5, '#limit': 1, '#order': 9, mastery: 9, paper: 9 };
    const joined = half(1, { 40: 0, 41: 3 }, ['limit', 'order'], when);
    expect(both()).toEqual([joined, joined]);
  });

  test('a lecture answered on two devices at once, whose stores overlap, has the answers of both', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    const record = (ans: object, when: object) => ({ p: { max: 4, ans, when } });
    phone.write('jv_uni_v1', record({ 40: 1 }, { 40: 1 }));
    await w.pass(10_000);
    phone.write('jv_uni_v1', record({ 40: 1, 41: 2 }, { 40: 1, 41: 9 }));
    await w.pass(10_000);
    cloudHas(w, 'jv_uni_v1', record({ 40: 0 }, { 40: 5 }));
    await w.pass(300_000);
    const both = record({ 40: 0, 41: 2 }, { 40: 5, 41: 9 });
    expect([phone.read('jv_uni_v1', null), w.value('ann', 'jv_uni_v1')]).toEqual([both, both]);
  });

  test('stars put on one set by two devices before they meet, and one taken off later', async () => {
    const w = world();
    const [phone, laptop] = [new Device(w, 'ann'), new Device(w, 'ann')];
    const starred = (...stars: number[]) => [
      { id: 'b1', stars: Object.fromEntries(stars.map((i) => [i, 1])) },
    ];
    phone.write(BANK, starred());
    await w.pass(400_000);
    phone.online = false;
    phone.write(BANK, starred(0));
    laptop.write(BANK, starred(1));
    await w.pass(200_000);
    phone.online = true;
    await w.pass(400_000);
    for (const device of [phone, laptop]) expect(device.read(BANK, null)).toEqual(starred(0, 1));
    laptop.write(BANK, starred(1));
    await w.pass(400_000);
    for (const device of [phone, laptop]) expect(device.read(BANK, null)).toEqual(starred(1));

    // One taken off on each of them while they are apart.
    const without = (stars: object, unstarred: object) => [{ id: 'b1', stars, unstarred }];
    laptop.write(BANK, without({ 1: 1, 2: 1, 3: 1 }, {}));
    await w.pass(400_000);
    phone.online = false;
    phone.write(BANK, without({ 1: 1, 2: 1 }, { 3: 5 }));
    laptop.write(BANK, without({ 2: 1, 3: 1, 4: 5 }, { 1: 5 }));
    await w.pass(200_000);
    phone.online = true;
    await w.pass(400_000);
    for (const device of [phone, laptop])
      expect(device.read(BANK, null)).toEqual(without({ 2: 1, 4: 5 }, { 1: 5, 3: 5 }));
  });

  test.each([
    ['the phone, out of reach', 'phone', 3_000_000],
    ['the phone within the same minute', 'phone', 20_000],
    ['the laptop', 'laptop', 3_000_000],
    ['the laptop within the same minute', 'laptop', 20_000],
  ])('words reviewed on two devices, last on %s: its review counts on both', async (_, last, gap) => {
    const w = world();
    const [phone, laptop] = [new Device(w, 'ann'), new Device(w, 'ann')];
    const review = (device: Device, thief: number, dust: number) =>
      device.write(
        WORDS,
        Object.entries({ thief, dust }).map(([word, stage]) => ({
          w: word,
          stage,
          due: `2030-01-1${stage}`,
          at: w.now,
        })),
      );
    review(phone, 2, 2);
    await w.pass(400_000);
    phone.online = false;
    const [first, second] = last === 'phone' ? [laptop, phone] : [phone, laptop];
    review(first, 3, 0);
    // Closed at once, and opened again when the other device has been heard.
    if (first === laptop) await w.pass(7_000);
    laptop.asleepUntil = first === laptop ? w.now + gap + 20_000 : 0;
    await w.pass(gap);
    review(second, 0, 3);
    await w.pass(7_000);
    phone.online = true;
    await w.pass(10_000);
    expect(phone.read(WORDS, null)).toMatchObject([{ stage: 0 }, { stage: 3 }]);
    await w.pass(130_000);
    for (const device of [phone, laptop])
      expect(device.read(WORDS, null)).toMatchObject([{ stage: 0 }, { stage: 3 }]);
  });

  test.each([1, 2, 3])(
    'a lecture saved %i times, then run over by a store that was long under way',
    async (saves) => {
      const w = world();
      cloudHas(w, 'jv_uni_v1', { q: { max: 4 } });
      const phone = new Device(w, 'ann');
      await w.pass(10_000);
      for (let max = 1; max <= saves; max++) {
        phone.write('jv_uni_v1', { q: { max: 4 }, p: { max } });
        await w.pass(7_000);
      }
      cloudHas(w, 'jv_uni_v1', { q: { max: 4, done: true } });
      await w.pass(300_000);
      expect(w.value('ann', 'jv_uni_v1')).toMatchObject({ p: { max: saves } });
    },
  );

  test.each([
    ['lecture', 'jv_uni_v1', { p: { max: 2 } }, {}],
    ['word', WORDS, [{ w: 'tide', stage: 1, due: '2030-01-02' }], []],
  ])('a %s run over after its phone had found it kept and was put away', async (_, key, kept, without) => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(key, kept);
    await w.pass(14_000);
    phone.asleepUntil = w.now + 3_600_000;
    cloudHas(w, key, without);
    await w.pass(3_700_000);
    expect(w.value('ann', key)).toEqual(kept);
  });

  test.each(['cleared', 'unreadable'])('records %s, then one answer', async (how) => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(DONE, ['a', 'b', 'c']);
    await w.pass(90_000);
    if (how === 'cleared') {
      phone.storage.delete(DONE);
      phone.engine.forget(DONE);
    } else {
      phone.storage.set(DONE, '["a","b');
      await w.pass(7_000);
      expect(phone.storage.get(DONE)).toBe('["a","b');
    }
    phone.write(DONE, ['d']);
    await w.pass(10_000);
    expect(w.value('ann', DONE)).toEqual(['a', 'b', 'c', 'd']);
  });

  test('sets that a full bank has dropped stay in the cloud; a deleted one goes', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(BANK, [{ id: 'new' }, { id: 'deleted' }, { id: 'old' }, { id: 'starred' }]);
    await w.pass(20_000);
    phone.write(BANK, [{ id: 'new' }, { id: 'deleted' }, { id: 'starred' }]);
    act(phone, BANK, 'removed', 'deleted');
    await w.pass(10_000);
    expect(w.value('ann', BANK)).toEqual([{ id: 'new' }, { id: 'old' }, { id: 'starred' }]);
  });

  test('a full storage refuses the merge, and the cloud keeps its records', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(DONE, ['a']);
    await w.pass(10_000);
    phone.full = true;
    const long = 'b'.repeat(200);
    cloudHas(w, DONE, ['a', long]);
    await w.pass(130_000);
    phone.full = false;
    phone.write(DONE, ['a', 'c']);
    await w.pass(10_000);
    expect(w.value('ann', DONE)).toEqual(['a', long, 'c']);
  });

  test('one answer without its value is not believed', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(DONE, ['a']);
    await w.pass(10_000);
    cloudHas(w, DONE, ['a', 'tablet']);
    w.blanks = 1;
    phone.write(DONE, ['a', 'b']);
    await w.pass(10_000);
    expect(w.value('ann', DONE)).toEqual(['a', 'tablet', 'b']);
  });

  test('a value that is no list, again and again, is neither built upon nor replaced', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    cloudHas(w, DONE, 'a,b');
    phone.write(DONE, ['c']);
    await w.pass(600_000);
    expect([w.value('ann', DONE), phone.read(DONE, null)]).toEqual(['a,b', ['c']]);
    cloudHas(w, DONE, ['a', 'b']);
    await w.pass(1_000_000);
    expect(w.value('ann', DONE)).toEqual(['a', 'b', 'c']);
  });

  test.each(['slept', 'stayed awake'])('a reply comes an hour late to a device that %s', async (how) => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(DONE, ['a']);
    await w.pass(90_000);
    phone.write(DONE, ['a', 'b']);
    phone.delay = 2_000;
    void phone.engine.tick();
    await w.pass(100);
    phone.asleepUntil = w.now + 3_600_000;
    await w.pass(3_000);
    if (how === 'stayed awake') phone.asleepUntil = 0;
    await w.pass(1_800_000);
    cloudHas(w, DONE, ['a', 'tablet']);
    await w.pass(1_900_000);
    expect(w.value('ann', DONE)).toEqual(['a', 'tablet', 'b']);
  });
});

describe('two accounts on one device', () => {
  test('a late reply for the last account touches neither device nor cloud of the next', async () => {
    const w = world();
    cloudHas(w, DONE, ['ann1', 'ann2']);
    cloudHas(w, DONE, ['bob1'], 'bob');
    const phone = new Device(w, 'ann');
    phone.delay = 4_000;
    await w.pass(3_000);
    phone.signIn('bob');
    await w.pass(130_000);
    expect(phone.read(DONE, null)).toEqual(['bob1']);
    expect(w.value('bob', DONE)).toEqual(['bob1']);
  });

  test('each finds its own records, with what it had not sent; what lay there before goes to the first', async () => {
    const w = world();
    const phone = new Device(w, '');
    phone.write(DONE, ['a', 'b', 'c']);
    phone.write('jv_agent_v1', { ans: 'ann' });
    phone.write('jv_stage', 'ann’s');
    phone.signIn('ann');
    await w.pass(90_000);
    phone.online = false;
    phone.write(DONE, ['a', 'b', 'c', 'new']);
    act(phone, DONE, 'removed', 'c');
    phone.signIn('bob');
    expect([phone.read(DONE, null), phone.read('jv_agent_v1', null)]).toEqual([null, null]);
    // Who is new here begins where the last one was.
    expect(phone.read('jv_stage', null)).toBe('ann’s');
    phone.write('jv_stage', 'bob’s');
    phone.online = true;
    phone.write(DONE, ['bob']);
    cloudHas(w, DONE, ['b', 'c']);
    await w.pass(200_000);
    phone.signIn('ann');
    expect([phone.read(DONE, null), phone.read('jv_agent_v1', null), phone.read('jv_stage', null)]).toEqual([
      ['a', 'b', 'new'],
      { ans: 'ann' },
      'ann’s',
    ]);
    await w.pass(200_000);
    expect([w.value('ann', DONE), w.value('bob', DONE)]).toEqual([['b', 'new'], ['bob']]);
  });

  test('a device full to the brim keeps them apart, too', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(DONE, ['a', 'b']);
    await w.pass(90_000);
    phone.full = true;
    phone.signIn('bob');
    await w.pass(90_000);
    expect([phone.read(DONE, null), w.value('bob', DONE)]).toEqual([null, null]);
    phone.signIn('ann');
    expect(phone.read(DONE, null)).toEqual(['a', 'b']);
  });

  test('on a classroom’s tablet only those records stay that wait to be sent', async () => {
    const w = world();
    const tablet = new Device(w, 'ann');
    tablet.write(DONE, ['sent']);
    await w.pass(90_000);
    tablet.signIn('bob');
    await w.pass(90_000);
    tablet.online = false;
    tablet.write(DONE, ['unsent']);
    for (const pupil of ['cai', 'dan', 'eve', 'fay']) {
      tablet.signIn(pupil);
      tablet.online = true;
      tablet.write(DONE, [pupil]);
      await w.pass(90_000);
    }
    const held = [...tablet.storage.values()].join();
    expect(['sent', 'unsent', 'cai', 'dan', 'eve', 'fay'].filter((id) => held.includes(`"${id}"`))).toEqual([
      'unsent',
      'dan',
      'eve',
      'fay',
    ]);
    for (const [account, id] of [
      ['ann', 'sent'],
      ['bob', 'unsent'],
    ]) {
      tablet.signIn(account!);
      await w.pass(90_000);
      expect([tablet.read(DONE, null), w.value(account!, DONE)]).toEqual([[id], [id]]);
    }
  });
});

test('a store that the server refuses is repeated ever less often, and is no success', async () => {
  const w = world();
  const phone = new Device(w, 'ann');
  await w.pass(1_000);
  w.longest = 20;
  const bank = [{ id: 'b1', text: 'long'.repeat(10) }];
  phone.write('qj:qz:lib:v1', bank);
  await w.pass(3_600_000);
  expect(phone.requests.filter((request) => request.startsWith('PUT'))).toHaveLength(8);
  expect(phone.pulls.slice(0, 4)).toEqual(['start', 'done', 'start', 'failed']);
  phone.write(DONE, ['a']);
  w.longest = 200;
  phone.engine.release();
  await w.pass(10_000);
  expect([w.value('ann', 'qj:qz:lib:v1'), w.value('ann', DONE)]).toEqual([bank, ['a']]);
});

test('what does not fit the device is refused once, until there is room for it', async () => {
  const w = world();
  const phone = new Device(w, 'ann');
  phone.write(DONE, ['a']);
  await w.pass(200_000);
  phone.full = true;
  cloudHas(w, DONE, ['a', 'b']);
  await w.pass(130_000);
  const told = phone.refusals;
  expect(told).toBeGreaterThan(0);
  await w.pass(3_600_000);
  expect(phone.refusals).toBe(told);
  phone.full = false;
  await w.pass(130_000);
  expect(phone.read(DONE, null)).toEqual(['a', 'b']);
});

test('only a pull whose list was accepted counts as one', async () => {
  const w = world();
  const phone = new Device(w, 'ann');
  await w.pass(30_000);
  phone.faults = 1;
  phone.visit();
  await w.pass(30_000);
  expect(phone.pulls).toEqual(['start', 'done', 'start', 'failed']);
});
