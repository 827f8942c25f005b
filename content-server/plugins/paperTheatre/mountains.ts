/*
 * Paints seven paper ridges one before the other, with a pagoda on the fourth, mist drifting over
 * them and a round gate as the frame. scene() draws from the farthest ridge to the nearest, and
 * the order is what hides things: each sheet covers the cut foot of the one behind it. The crane
 * slips in between two ridges here, and the numerals are left to it as well, through changes().
 */
import { glow } from '../kit/fairyLights';
import { fill, line, paper } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { changes, drawCrane } from './crane';
import { around, type Ctx, cloud, figure, type Play, peaks, sheet, shine } from './play';

const gate = disc(240, 236, 200);

/**
 * Shared by the house and its lamps, which also repeat its floor height of 24.
 */
const PAGODA = [150, 330] as const;

function pagoda(ctx: Ctx): void {
  at(ctx, ...PAGODA, () => {
    for (let floor = 0; floor < 4; floor += 1) {
      // The floors narrow by 6 each: 34, 28, 22, 16.
      const wide = 34 - floor * 6;
      paper(ctx, box(-wide * 0.6, -floor * 24 - 20, wide * 1.2, 20), '#fff0d8', 2);
      paper(
        ctx,
        shape(
          `M${-wide - 8} ${-floor * 24 - 16}C${-wide * 0.5} ${-floor * 24 - 22} ${-wide * 0.5} ${-floor * 24 - 30} ${-wide * 0.4} ${-floor * 24 - 30}H${wide * 0.4}C${wide * 0.5} ${-floor * 24 - 30} ${wide * 0.5} ${-floor * 24 - 22} ${wide + 8} ${-floor * 24 - 16}Z`,
        ),
        '#c8382f',
        3,
      );
    }
    line(ctx, shape('M0 -100V-116'), '#c8382f', 3);
  });
}

/** Who lives there lights a lamp on each floor. */
function pagodaLamps(ctx: Ctx, dark: number): void {
  // Runs after the tint of the sheet and into the same picture, so the light stays bright and
  // slides along with the ridge.
  if (dark <= 0) return;
  at(ctx, ...PAGODA, () => {
    for (let floor = 0; floor < 4; floor += 1) {
      glow(ctx, 0, -floor * 24 - 8, 26, '#ffb84a', dark * 0.7);
      fill(ctx, box(-5, -floor * 24 - 14, 10, 12, 2), `rgba(255,226,130,${dark.toFixed(2)})`);
    }
  });
}

export const mountains: Play = {
  opening: gate,
  day: ['#fff0d8', '#ffd2b8', '#f7a79a'],
  night: ['#1d1946', '#42306e', '#8a4c86'],
  orbit: { colour: '#f0533f', low: 330, high: 254 },
  digits: { y: 158, colour: '#fff7e8', back: '#9c2148' },
  scene(show) {
    const { now, stage } = show;
    const colours = ['#f4b6ac', '#eb94a0', '#dd7294', '#c65685', '#a33f74', '#7d2f63', '#57204c'];
    for (const [index, colour] of colours.entries()) {
      // After the ridge with the pagoda and before the next one: the crane flies in front of the
      // house, and its lower end can vanish behind the nearer peaks.
      if (index === 4) drawCrane(show);
      sheet(
        show,
        `peak${index}`,
        (ctx) => {
          // A tip gets no higher than 234 + index * 23, and `top` leaves 8 units above that. The
          // pagoda's spire reaches 214, hence the 200 for its ridge. `foot` must stay below the
          // deepest valley of the next ridge: for the first, 362 against about 353.
          paper(ctx, peaks(index + 3, 318 + index * 19, 84 - index * 4, 118 - index * 5), colour, 6);
          if (index === 3) pagoda(ctx);
        },
        {
          x: swing(now, 4, index / 6) * (2 + index * 1.3),
          top: index === 3 ? 200 : 226 + index * 23,
          foot: index === 6 ? 480 : 362 + index * 20,
          ...(index === 3 && { lamps: pagodaLamps }),
        },
      );
    }
    at(stage.ctx, swing(now, 4) * 22, 0, () => {
      for (const [index, [x, y]] of (
        [
          [84, 368],
          [384, 322],
          [258, 394],
        ] as const
      ).entries())
        at(stage.ctx, x, y, () =>
          figure(show, `mist${index}`, 76, (ctx) => paper(ctx, cloud(0, 0, 0.82 + index * 0.06), '#fff6ea', 4)),
        );
    });
  },
  frame(ctx) {
    around(ctx, gate, () => {
      paper(ctx, disc(240, 235, 222), '#b8333a', 9);
      line(ctx, disc(240, 236, 211), '#f0b74c', 4);
    });
    paper(ctx, shape('M96 420H384L406 458H74Z'), '#7c1f2c', 7);
  },
  lamps(ctx, dark) {
    for (const [x, y] of [
      [68, 356],
      [412, 356],
    ] as const) {
      line(ctx, shape(`M${x} ${y - 22}V${y - 12}`), '#5a1420', 2);
      // The glow goes on before the lantern, so that it lights the frame and not the lantern's own
      // paper.
      shine(ctx, x, y, 50, '#ff8a4a', dark * 0.85);
      paper(ctx, disc(x, y, 15, 13), dark > 0.3 ? '#ffb04e' : '#e8503c', 2);
      line(
        ctx,
        shape(`M${x} ${y - 12}V${y + 12}M${x - 8} ${y - 10}V${y + 10}M${x + 8} ${y - 10}V${y + 10}`),
        '#a32c2c',
        1,
      );
      fill(ctx, box(x - 6, y + 11, 12, 4, 1), '#f0b74c');
    }
  },
  change: changes,
};
