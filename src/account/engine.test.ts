import { describe, expect, test } from 'vitest';
import { Device, World } from './engine.sim';
import { REMOVALS } from './keys';
import { joinNotes } from './removals';

const world = () => new World(() => 0.5);
const DONE = 'jv_done_v1';
const LECTURES = 'jv_uni_v1';
const WORDS = 'jv_words_v1_gen';
const STORIES = 'jv_en_prog_gen';
const BANK = 'qj:qz:lib:v1';

/** What the app does when the learner removes a record, or puts it there. */
const act = (device: Device, key: string, what: 'removed' | 'put', id: string, records: unknown) => {
  device.write(key, records);
  const moment = device.now + (what === 'put' ? 0.5 : 0);
  device.write(REMOVALS + key, joinNotes(device.read(REMOVALS + key, null), { [id]: moment }));
};

const cloudHas = (w: World, key: string, value: unknown, account = 'ann') =>
  w.values(account).set(key, JSON.stringify(value));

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

test('what another device’s store has run over is there again within seconds', async () => {
  const w = world();
  const phone = new Device(w, 'ann');
  await w.pass(30_000);
  phone.write(DONE, ['a']);
  await w.pass(7_000);
  cloudHas(w, DONE, ['tablet']);
  await w.pass(7_000);
  expect(w.value('ann', DONE)).toEqual(['a', 'tablet']);
});

test('a bank that is 80 s on its way, there and back, arrives', async () => {
  const w = world();
  const phone = new Device(w, 'ann');
  phone.delay = 80_000;
  phone.write(BANK, [{ id: 'b1' }]);
  await w.pass(400_000);
  expect(w.value('ann', BANK)).toEqual([{ id: 'b1' }]);
});

describe('what was taken back stays taken back', () => {
  test('also when the server has refused it, and somebody else signs in at once', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(BANK, [{ id: 'b1' }, { id: 'b2' }]);
    await w.pass(400_000);
    w.longest = 0;
    act(phone, BANK, 'removed', 'b1', [{ id: 'b2' }]);
    await w.pass(7_000);
    w.longest = Number.POSITIVE_INFINITY;
    for (const account of ['bob', 'ann']) await phone.turn(account);
    await w.pass(30_000);
    expect(phone.read(BANK, null)).toEqual([{ id: 'b2' }]);
  });

  test.each(['online', 'out of reach', 'closed at once', 'cleared at once'])(
    'a set deleted on a phone that is %s goes everywhere, and stays away',
    async (how) => {
      const w = world();
      const [phone, tablet] = [new Device(w, 'ann'), new Device(w, 'ann')];
      phone.write(BANK, [{ id: 'b1' }, { id: 'b2' }]);
      await w.pass(400_000);
      phone.online = how !== 'out of reach';
      act(phone, BANK, 'removed', 'b1', [{ id: 'b2' }]);
      if (how === 'closed at once') phone.start();
      if (how === 'cleared at once') phone.storage.delete(BANK);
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
    const star = () => act(tablet, BANK, 'put', 'b1', [{ id: 'b1', stars: { 0: 1 } }]);
    if (when === 'before') star();
    await w.pass(60_000);
    act(phone, BANK, 'removed', 'b1', []);
    await w.pass(400_000);
    if (when === 'after') star();
    await w.pass(60_000);
    tablet.online = true;
    await w.pass(400_000);
    for (const device of [phone, tablet]) expect(device.read(BANK, null)).toEqual(left);
  });
});

describe('a device or an answer that holds less never empties the cloud', () => {
  test('a new phone whose first fetch fails', async () => {
    const w = world();
    cloudHas(w, DONE, ['a', 'b', 'c']);
    const phone = new Device(w, 'ann');
    phone.online = false;
    await w.pass(1_000);
    phone.write(DONE, ['x']);
    await w.pass(10_000);
    phone.online = true;
    await w.pass(30_000);
    expect(w.value('ann', DONE)).toEqual(['x', 'a', 'b', 'c']);
  });

  test('sets that a full bank has dropped stay in the cloud', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(BANK, [{ id: 'new' }, { id: 'old' }]);
    await w.pass(20_000);
    phone.write(BANK, [{ id: 'new' }]);
    await w.pass(10_000);
    expect(w.value('ann', BANK)).toEqual([{ id: 'new' }, { id: 'old' }]);
  });

  test('a full storage refuses the merge, and the cloud keeps its records', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(DONE, ['a']);
    await w.pass(10_000);
    phone.full = true;
    cloudHas(w, DONE, ['a', 'b']);
    await w.pass(130_000);
    const told = phone.refusals;
    expect(told).toBeGreaterThan(0);
    await w.pass(3_600_000);
    expect([phone.refusals, phone.read(DONE, null), w.value('ann', DONE)]).toEqual([told, ['a'], ['a', 'b']]);
    phone.full = false;
    await w.pass(130_000);
    expect(phone.read(DONE, null)).toEqual(['a', 'b']);
  });

  test.each([
    ['nothing', null],
    ['an empty list', []],
    ['an empty map', {}],
  ])('a server that answers with %s where it has something', async (_, blank) => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(DONE, ['a']);
    await w.pass(10_000);
    cloudHas(w, DONE, ['a', 'tablet']);
    Object.assign(w, { blank, blanks: 2 });
    phone.write(DONE, ['a', 'b']);
    await w.pass(300_000);
    expect(w.value('ann', DONE)).toEqual(['a', 'b', 'tablet']);
    // Somebody has emptied the account for good.
    w.values('ann').set(DONE, JSON.stringify(blank));
    await w.pass(600_000);
    expect(w.value('ann', DONE)).toEqual(['a', 'b', 'tablet']);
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
    expect(w.value('ann', DONE)).toEqual(['c', 'a', 'b']);
  });

  test('what was removed, when the server has a text in its place, is not replaced either', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    cloudHas(w, REMOVALS + BANK, 'b1');
    act(phone, BANK, 'removed', 'b2', [{ id: 'b3' }]);
    await w.pass(30_000);
    expect([w.value('ann', REMOVALS + BANK), w.value('ann', BANK)]).toEqual(['b1', [{ id: 'b3' }]]);
  });

  test('records that cannot be read are neither sent nor replaced', async () => {
    const w = world();
    cloudHas(w, DONE, ['a']);
    const phone = new Device(w, '');
    phone.storage.set(DONE, '["a","b');
    phone.signIn('ann');
    await w.pass(200_000);
    expect([w.value('ann', DONE), phone.storage.get(DONE)]).toEqual([['a'], '["a","b']);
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
    expect(w.value('ann', DONE)).toEqual(['a', 'b', 'tablet']);
  });
});

describe('another account signs in', () => {
  test('a late reply for the last one touches nothing of the next', async () => {
    const w = world();
    cloudHas(w, DONE, ['ann1', 'ann2']);
    cloudHas(w, DONE, ['bob1'], 'bob');
    const phone = new Device(w, 'ann');
    phone.delay = 4_000;
    await w.pass(3_000);
    phone.signIn('bob');
    await w.pass(130_000);
    expect([phone.read(DONE, null), w.value('bob', DONE)]).toEqual([['bob1'], ['bob1']]);
  });

  test('the records stay and join hers: further progress counts, answers fill gaps, nothing is removed', async () => {
    const w = world();
    const phone = new Device(w, 'ann');
    phone.write(DONE, ['a']);
    phone.write(WORDS, [
      { w: 'tide', stage: 3, due: '2030-01-09', at: 900 },
      { w: 'dust', stage: 0, due: '2030-01-02', at: 900 },
    ]);
    phone.write(LECTURES, { p: { max: 4, ans: { 40: 1, 41: 1 }, when: { 40: 900, 41: 900 } } });
    phone.write(STORIES, { fox: { max: 4, round: 2, a2: { 0: 1, 1: 1 }, when: { 'a2.0': 900 } } });
    act(phone, DONE, 'removed', 'b', ['a']);
    phone.write(BANK, [{ id: 'b1', at: 7, unstarred: { 0: 900 } }]);
    await w.pass(30_000);
    cloudHas(w, DONE, ['b'], 'bob');
    cloudHas(w, BANK, [{ id: 'b1', at: 7, stars: { 0: 500 } }], 'bob');
    cloudHas(
      w,
      WORDS,
      [
        { w: 'tide', stage: 1, due: '2030-01-02', at: 500 },
        { w: 'dust', stage: 2, due: '2030-01-05', at: 500 },
      ],
      'bob',
    );
    cloudHas(w, LECTURES, { p: { max: 2, ans: { 40: 0 }, when: { 40: 500 } } }, 'bob');
    cloudHas(w, STORIES, { fox: { max: 2, round: 3, a2: { 0: 0 }, when: { 'a2.0': 500 } } }, 'bob');
    phone.signIn('bob');
    await w.pass(30_000);
    const shared = [
      ['a', 'b'],
      [
        { w: 'tide', stage: 3, due: '2030-01-09', at: 500 },
        { w: 'dust', stage: 2, due: '2030-01-05', at: 500 },
      ],
      { p: { max: 4, ans: { 40: 0, 41: 1 }, when: { 40: 500 } } },
      { fox: { max: 4, round: 3, a2: { 0: 0, 1: 1 }, when: { 'a2.0': 500 } } },
      [{ id: 'b1', at: 7, stars: { 0: 500 } }],
    ];
    const keys = [DONE, WORDS, LECTURES, STORIES, BANK];
    expect(keys.map((key) => phone.read(key, null))).toMatchObject(shared);
    expect(keys.map((key) => w.value('bob', key))).toMatchObject(shared);
    expect(JSON.stringify([...w.values('bob')])).not.toContain('left');
  });

  test('what its learner does before the first exchange counts as hers', async () => {
    const w = world();
    const word = { w: 'tide', stage: 3, due: '2030-01-09' };
    cloudHas(w, WORDS, [{ ...word, at: 500 }], 'bob');
    const phone = new Device(w, 'ann');
    phone.write(WORDS, [{ ...word, at: 900 }]);
    await w.pass(30_000);
    phone.online = false;
    phone.signIn('bob');
    const [left] = phone.read<object[]>(WORDS, []);
    phone.write(WORDS, [{ ...left, stage: 0, at: phone.now }]);
    phone.online = true;
    await w.pass(30_000);
    expect(w.value('bob', WORDS)).toMatchObject([{ stage: 0 }]);
  });
});

test('a server that takes nothing but records has everything all the same', async () => {
  const w = world();
  w.isStrict = true;
  const phone = new Device(w, 'ann');
  phone.write(DONE, ['a', 'b']);
  await w.pass(30_000);
  act(phone, DONE, 'removed', 'b', ['a']);
  phone.pulls = [];
  await w.pass(300_000);
  expect(w.value('ann', DONE)).toEqual(['a']);
  expect(new Set(phone.pulls)).toEqual(new Set(['start', 'done']));
});

test('a store that the server refuses is repeated ever less often, and is no success', async () => {
  const w = world();
  const phone = new Device(w, 'ann');
  await w.pass(1_000);
  w.longest = 20;
  const bank = [{ id: 'b1', text: 'long'.repeat(10) }];
  phone.write(BANK, bank);
  await w.pass(3_600_000);
  expect(phone.requests.filter((request) => request.startsWith('PUT'))).toHaveLength(8);
  expect(phone.pulls.slice(0, 4)).toEqual(['start', 'done', 'start', 'failed']);
  w.longest = 200;
  phone.engine.release();
  await w.pass(10_000);
  expect(w.value('ann', BANK)).toEqual(bank);
});
