/** Everything that a whiteboard page draws and works with. */
export { type AxesFrame, axes, graph, ticksUp } from './axes';
export { type CircleFigure, circleAngles } from './circle';
export * from './colors';
export { fit, middle, scene, svg, svgEl, svgText } from './figure';
export * from './geometry';
export { onCircle, onCurve, onSegment, type Rule, snap } from './handle';
export { icon } from './icons';
export { type LabelSpace, placeLabel, svgMath } from './labels';
export * from './layout';
export { mark, markNum } from './marks';
export * from './names';
export {
  $,
  type PageHandle,
  page,
  type Side,
  type State,
  setRd,
  setSide,
  showReadings,
  type View,
} from './page';
export { plot } from './plot';
export { slider } from './slider';
export * from './strokes';
export { fmt, num, nw, tex } from './text';
export { capture } from './zoom';
