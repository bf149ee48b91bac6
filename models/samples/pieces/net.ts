import { boxNet } from '../../pieces/box-net';
import { boxNetModel } from '../../pieces/box-net-model';
import { coverable } from '../../pieces/covers';
import { playback } from '../../pieces/playback';
import { dpad } from '../../pieces/toolbar';
import { scene, svg } from '../../runtime';
import type { Live, View } from '../../runtime/page';
import { START, type Values } from './state';

const CROSS = START.cut;

const NET_VIEW = 3;

/** Along the front runs the length, 4, to the back the width, 3, upwards the height, 2. */
const lengthOf = (edge: string) => (!/[上下]/.test(edge) ? 2 : /[前后]/.test(edge) ? 4 : 3);

/** Each cut edge lies twice on the border of the net; a box that does not unfold has none. */
export const perimeter = ({ cut }: Values): number | null =>
  boxNetModel(cut).ok ? 2 * cut.reduce((sum, edge) => sum + lengthOf(edge), 0) : null;

export const net: View<Values> = {
  label: '展开图',
  steps: [
    ['剪 7 条棱：按播放，盒子摊平', { cut: CROSS, open: 0 }, say],
    ['少剪一条：还有 6 条棱连着，展不平', { cut: CROSS.slice(1), open: 0 }, say],
  ],
  notes: '点一条棱，把它剪开或者接上。盒子长 4、宽 3、高 2；先猜周长，再点右上角的问号。',
  draw({ cut, open, yaw }, { area }) {
    const [x, y] = [area.x + area.w / 2, area.y + 0.5 * area.h];
    boxNet(scene, x, y, { cut, t: open, yaw, radius: 0.45 * area.w, sequential: true });
  },
};

function say({ cut }: Values) {
  const { ok, reason, uncut } = boxNetModel(cut);
  return [
    ok ? '剪 7 条，留 5 条：能展平' : reason,
    '六个面连成一片，正好要 5 条棱：少一条就散开，多一条就围着，摊不平。',
    `现在剪开 ${cut.length} 条，连着 ${uncut} 条。`,
  ] as const;
}

const CONTROLS = `<div class="bd-playback"><button type="button" class="bd-btn"></button>
<input type="range" min="0" max="1" step="0.01" value="0" aria-label="展开"></div>
<div role="group" aria-label="转动"></div>`;

/** Play, turn and cut. */
export function setUpNet(page: Live<Values>): () => void {
  const tools = document.createElement('div');
  tools.className = 'bd-tool net-tools';
  tools.innerHTML = CONTROLS;
  document.querySelector('.bd-stage')!.append(tools);
  const player = playback(
    tools.querySelector('button')!,
    tools.querySelector('input')!,
    (open) => page.change({ open }),
    0.25,
  );
  const turns = [
    { name: 'left', label: '↺', title: '向左转' },
    { name: 'right', label: '↻', title: '向右转' },
  ];
  dpad(tools.querySelector<HTMLElement>('[role="group"]')!, turns, (name) => {
    page.change({ yaw: page.state.yaw + (name === 'left' ? -0.2 : 0.2) });
  });
  svg.addEventListener('click', ({ target }) => {
    const { edge } = (target as SVGElement).dataset;
    const { cut } = page.state;
    if (edge) page.change({ cut: cut.includes(edge) ? cut.filter((name) => name !== edge) : [...cut, edge] });
  });
  coverable(document.querySelector('#r-round')!.parentElement!, undefined, true);
  return () => {
    tools.hidden = page.state.view !== NET_VIEW;
    if (tools.hidden) player.pause();
  };
}
