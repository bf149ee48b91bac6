/** A page that only the tests build: it shows and works the pieces of the runtime that no chapter needs yet. */
import { page } from '../runtime';
import './pieces/pieces.css';
import { calculus } from './pieces/calculus';
import { chance } from './pieces/chance';
import { classroom, setUpClassroom } from './pieces/classroom';
import { geometry } from './pieces/geometry';
import { instruments, setUpInstruments } from './pieces/instruments';
import { moveLamp } from './pieces/light';
import { net, perimeter, setUpNet } from './pieces/net';
import { START } from './pieces/state';

const views = [geometry, chance, calculus, net, instruments, classroom];

export default page({
  title: '更多图形',
  init: START,
  readings: [[], [], [], [['r-round', '展开图的周长', perimeter]]],
  handles: { lamp: ['observe', moveLamp] },
  views,
  setup(live, { lamp }) {
    const updates = [
      setUpNet(live),
      setUpInstruments(live, views.indexOf(instruments)),
      setUpClassroom(live, lamp),
    ];
    return () => {
      for (const update of updates) update();
    };
  },
});
