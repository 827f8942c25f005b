import { between, changeOf, swell } from '../kit/act';
import { cycle } from '../kit/time';
import { type Scene, step } from './scene';

const flapAt = (index: number): number => 11 + index * 15;

export const noodles: Scene = {
  still(p) {
    p.box(4, 10, 72, 3, '#8f2c2c');
    p.box(2, 13, 76, 6, '#d8402f');
    p.box(2, 18, 76, 1, '#8f2c2c');
    for (let x = 4; x < 78; x += 8) p.box(x, 13, Math.min(4, 78 - x), 5, '#f2603c');
    p.box(6, 19, 3, 50, '#7a4a2c');
    p.box(71, 19, 3, 50, '#7a4a2c');
    p.box(9, 19, 62, 30, '#f2b866');
    p.dither(9, 19, 62, 4, '#c98a4c');
    p.box(2, 49, 76, 4, '#c98f5c');
    p.box(2, 49, 76, 1, '#f0bd84');
    p.box(6, 53, 68, 13, '#8f5a34');
    for (let x = 9; x < 72; x += 6) p.box(x, 55, 1, 10, '#6f4226');
    for (const x of [16, 58]) {
      p.oval(x + 3, 69, 7, 7, '#3a2a2a');
      p.oval(x + 3, 69, 5, 5, '#c98f5c');
      p.box(x + 3, 64, 1, 11, '#3a2a2a');
      p.box(x - 2, 69, 11, 1, '#3a2a2a');
    }
    p.box(34, 62, 12, 3, '#e8483c');
    p.box(35, 65, 2, 12, '#7a4a2c');
    p.box(43, 65, 2, 12, '#7a4a2c');
  },
  lamps: [
    [40, 36, 56],
    [7, 28, 22],
  ],
  lit(p, now, beat, dark) {
    if (dark > 0.3) p.box(9, 19, 62, 30, '#ffd98a');
    // The cook looks out under the last flap and changes the minute.
    const up = between(beat, -0.6, 0.3) - between(beat, 1.6, 2.4);
    if (up > 0) {
      const [x, y] = [62, 51 - Math.round(up * 15)];
      p.within(9, 19, 62, 30, () => {
        p.box(x - 6, y + 6, 13, 14, '#fdfdf6');
        p.oval(x, y, 5, 6, '#f2c094');
        p.box(x - 5, y - 6, 11, 3, '#fdfdf6');
        p.box(x - 5, y - 4, 11, 1, '#e8483c');
        p.box(x - 3, y - 1, 2, beat > 1 && beat < 1.3 ? 1 : 2, '#1e1532');
        p.box(x + 2, y - 1, 2, 2, '#1e1532');
        p.box(x - 2, y + 3, 5, 1, '#b5503c');
        p.box(x - 1, y + 4, 3, 1, '#b5503c');
      });
    }
    for (const index of now.digits.keys()) {
      const x = flapAt(index);
      const change = changeOf(now, index);
      const lift = change ? swell(beat, -0.05, 1) : 0;
      // Before it is lifted the flap bulges, and afterwards it swings out.
      const wave =
        step(now, 2, 1, index / 4) +
        (change && !lift ? Math.round(Math.sin(beat * 9) * (beat < 0 ? beat + 2 : 3 - beat)) : 0);
      const long = Math.round(23 - lift * 19);
      p.box(x, 19, 13, long, '#22387a');
      p.box(x, 18 + long + Math.max(0, wave), 13, 2, '#22387a');
      if (lift) p.box(x - 1, 18 + long, 15, 3, '#3a56a8');
      p.box(x, 19, 13, 1, '#fff3d6');
      const digit = change ? (beat < 0.5 ? change.old : change.fresh) : (now.digits[index] ?? 0);
      p.within(x, 19, 13, long - 1, () => p.digit(digit, x + 2, 22, '#fff3d6'));
    }
    p.box(28, 43, 13, 1, '#e8483c');
    p.oval(34, 46, 6, 3, '#fdfdf6');
    p.box(47, 43, 11, 1, '#ffe27a');
    p.oval(52, 46, 5, 3, '#3f8fe0');
    for (let steam = 0; steam < 2; steam += 1) {
      const rise = Math.floor(cycle(now, 2, steam / 2) * 20);
      p.box(39 + steam * 15 + (Math.floor(rise / 3) % 2), 40 - rise, 1, 3, '#ffffff');
      p.box(39 + steam * 15 + (Math.floor(rise / 3 + 1) % 2), 43 - rise, 1, 2, '#ffffff');
    }
    const lamp = step(now, 4, 1);
    p.oval(7 + lamp, 28, 4, 5, dark > 0.3 ? '#ff7a4a' : '#c23b2e');
    p.box(5 + lamp, 23, 5, 1, '#3a2a2a');
    p.box(5 + lamp, 33, 5, 1, '#3a2a2a');
    p.box(6 + lamp, 25, 2, 6, dark > 0.3 ? '#fff0b8' : '#e8705a');
  },
};
