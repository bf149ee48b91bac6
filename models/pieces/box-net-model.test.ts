import { expect, it } from 'vitest';
import { boxNetModel, NET_EDGES, openingOrder } from './box-net-model';

const CROSS = ['前左', '前右', '后左', '后右', '上前', '上左', '上右'];

it.each([
  ['nothing cut', [], 1, '没剪开的棱有 12 条，多于 5 条，展不平'],
  ['the lid cut off', ['上前', '上后', '上左', '上右'], 2, '散成 2 片'],
  ['one cut too few', CROSS.slice(1), 1, '没剪开的棱有 6 条，多于 5 条，展不平'],
  ['everything cut', NET_EDGES, 6, '散成 6 片'],
  ['a cross, and an edge that does not exist', [...CROSS, '上下'], 1, ''],
] as const)('%s', (_, cut, pieces, reason) => {
  expect(boxNetModel(cut)).toMatchObject({ pieces, reason, ok: !reason });
});

it('faces are reached from the bottom; the lid opens before the face that carries it', () => {
  const model = boxNetModel(CROSS);
  expect(model.order).toEqual(['前', '后', '左', '右', '上']);
  expect(model.parent.上).toEqual(['后', '上后']);
  expect(openingOrder(model)).toEqual(['上', '前', '左', '右', '后']);
});

it('a cube has its 384 ways to cut: each leaves a tree of faces', () => {
  let found = 0;
  for (let set = 0; set < 2 ** NET_EDGES.length; set++) {
    const cut = NET_EDGES.filter((_, i) => set & (2 ** i));
    if (cut.length === 7 && boxNetModel(cut).ok) found++;
  }
  expect(found).toBe(384);
});
