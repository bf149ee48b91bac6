/** A figure that runs by itself until the teacher touches the board. */
import './playback.css';
import { bindPen, onReset, PEN } from '../runtime/controls';
import { stopOnTouch } from '../runtime/handle';
import { icon } from '../runtime/icons';

interface Playback {
  play(): void;
  pause(): void;
  toggle(): void;
  reset(): void;
}

/** Drives a range input by `speed` units a second; `onTime` hears of every new time, also of a dragged one. */
export function playback(
  button: HTMLButtonElement,
  slider: HTMLInputElement,
  onTime: (t: number) => void,
  speed: number,
): Playback {
  const [first, last] = [Number(slider.min), Number(slider.max)];
  let t = Number(slider.value);
  let shown = slider.value;
  let playing = false;
  let before = 0;
  let request = 0;

  const label = () => {
    button.innerHTML = playing ? `${icon('pause')}暂停` : `${icon('play')}播放`;
    button.ariaPressed = String(playing);
  };
  const setTime = (time: number) => {
    t = time;
    slider.value = String(t);
    // The slider shows the nearest of its steps.
    shown = slider.value;
  };
  const frame = () => {
    const now = performance.now();
    setTime(Math.min(last, t + ((now - before) / 1000) * speed));
    before = now;
    if (t >= last) {
      playing = false;
      label();
    }
    onTime(t);
    if (playing) request = requestAnimationFrame(frame);
  };

  const control: Playback = {
    play() {
      if (playing) return;
      if (slider.value !== shown) t = Number(slider.value);
      if (t >= last) t = first;
      shown = slider.value;
      playing = true;
      label();
      before = performance.now();
      request = requestAnimationFrame(frame);
    },
    pause() {
      playing = false;
      cancelAnimationFrame(request);
      label();
    },
    toggle: () => (playing ? control.pause() : control.play()),
    reset() {
      control.pause();
      setTime(first);
      onTime(t);
    },
  };

  slider.classList.add('bd-slider');
  button.addEventListener('click', control.toggle);
  slider.addEventListener('input', () => {
    control.pause();
    setTime(Number(slider.value));
    onTime(t);
  });
  stopOnTouch(button, () => {
    if (playing) control.pause();
  });
  label();
  PEN.player ??= control;
  bindPen();
  onReset(control.reset);
  return control;
}
