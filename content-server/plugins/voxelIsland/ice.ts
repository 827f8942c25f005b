/*
 * Describes an island of ice where numerals are carved and not built. Places that were empty
 * freeze over first, and then whatever does not belong to the new digits is struck off and falls.
 * Blocks and splinters take the moment of the cut from one shared function, so they stay in step.
 * The dark berg stands behind the pale numerals to make them readable, with the sea beneath and
 * the seal painted last, over the ripples.
 */
import { between } from '../kit/act';
import { clear, darker, lighter } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { disc, polygon, shape } from '../kit/shapes';
import { type Ctx, type IslandLight, LENGTH, slab, spot, TERRACE } from './ground';
import { type Island, scatter } from './island';
import { ripples, sea } from './sea';
import { seal } from './seal';

/** When he strikes a block off, from the top down. */
const cutAt = (column: number, height: number): number => 0.34 + (4 - height) * 0.13 + column * 0.04;

/** Old ice, deep enough for fresh numerals. */
const DEEP = '#17427f';

/** Its peaks: how far along the row, and how high above the terrace. */
const PEAKS = [
  [-0.7, 4.4],
  [0.1, 5.6],
  [1.6, 5.4],
  [2.9, 5.9],
  [4.4, 5.6],
  [6.1, 6.6],
  [7.2, 6],
  [8.1, 6.3],
  [8.9, 4.8],
] as const;

/** The numerals are cut from its white side: it stands behind all of them, or they would melt into a bright desktop. */
function drawBerg(ctx: Ctx, light: IslandLight): void {
  // Starts 0.7 before the first column and ends at 8.9, exactly where the first and last peaks
  // are.
  const row = { along: -0.7, long: LENGTH + 0.6 };
  slab(ctx, { ...row, into: 0, up: -0.8, deep: 5.4, tall: 0.8 }, '#a9d6ef', light);
  slab(ctx, { ...row, into: 2.7, up: 0, deep: 2.5, tall: TERRACE }, DEEP, light);
  const crest = (into: number, lower: number) => PEAKS.map(([along, up]) => spot(along, into, TERRACE + up - lower));
  // Listed from right to left, against the order of the peaks, so that crest and foot join into
  // one outline that does not cross itself.
  const foot = (into: number) => [spot(8.9, into, TERRACE), spot(-0.7, into, TERRACE)];
  // The same outline half a unit deeper and darker, painted first, so that it shows behind the
  // face as its thickness.
  fill(ctx, polygon(...crest(5.1, 0), ...foot(5.1)), darker(DEEP, 0.42));
  fill(ctx, polygon(...crest(4.6, 0), ...foot(4.6)), DEEP);
  // Where it broke, its facets catch the light.
  for (const [index, [along, up]] of PEAKS.entries()) {
    // The last peak has no neighbour and uses itself, which gives a facet without area.
    const [nextAlong, nextUp] = PEAKS[index + 1] ?? [along, up];
    const facet = polygon(
      spot(along, 4.6, TERRACE + up),
      spot(nextAlong, 4.6, TERRACE + nextUp),
      spot((along + nextAlong) / 2 + 0.4, 4.6, TERRACE + 1.5 + (index % 3)),
    );
    fill(ctx, facet, clear(lighter(DEEP, 0.5), index % 2 ? 0.2 : 0.07));
  }
  // A pale band along the top: the crest one way, then back again 0.55 lower. The reversed list is
  // a fresh one, so PEAKS keeps its order.
  fill(ctx, polygon(...crest(4.6, 0), ...crest(4.6, 0.55).reverse()), '#cfeaf9');
  for (const [along, up, tall] of [
    [0.2, 0.2, 3.4],
    [3.9, 1, 4.2],
    [7.9, 0.4, 3.6],
  ] as const)
    line(
      ctx,
      polygon(spot(along, 2.7, up), spot(along + 0.5, 2.7, up + tall * 0.5), spot(along + 0.2, 2.7, up + tall)),
      clear(lighter(DEEP, 0.5), 0.16),
      3,
    );
}

export const ice: Island = {
  brick: {
    colour: '#e4f6ff',
    night: '#c9f1ff',
    front(ctx, next) {
      ctx.fillStyle = 'rgba(255,255,255,.2)';
      ctx.beginPath();
      // Starts between 0.15 and 0.55, so the slanting gleam stays between 0.05 and 0.75 of the
      // block's width.
      const from = 0.15 + next() * 0.4;
      ctx.moveTo(from, 0.12);
      ctx.lineTo(from + 0.2, 0.12);
      ctx.lineTo(from, 0.8);
      ctx.lineTo(from - 0.1, 0.8);
      ctx.fill();
    },
  },
  ground: drawBerg,
  lamp: '#2f74c8',
  below(ctx) {
    sea(ctx, '#2f7fbd');
    puffy(ctx, disc(402, 410, 58, 17), '#f4fbff', 7);
  },
  lamps(ctx, dark) {
    // Post, glow and flame all take their strength from the dark, so the lantern fades in as one.
    line(ctx, shape('M448 408V358'), clear('#6b4a3a', dark), 4);
    glow(ctx, 448, 352, 31, '#ffc861', dark);
    fill(ctx, disc(448, 352, 7, 9), clear('#fff3c4', dark));
  },
  // All freezes to one block first; then he takes away what is no numeral.
  step(beat, { kind, column, height }) {
    // Height 0 is frozen at beat 0.16 and height 4 at 0.28, both before the first cut at 0.34.
    const frozen = between(beat, height * 0.03, 0.16 + height * 0.03);
    if (kind === 'comes') return { size: frozen };
    const cut = cutAt(column, height);
    // Stays 0 until the cut, which leaves the block at rest. For column 2 and height 1 the cut
    // comes at 0.34 + 0.39 + 0.08 = 0.81.
    const fall = Math.max(0, beat - cut);
    if (fall > 0.5) return null;
    // An empty place has to freeze before it can be cut, while an old block is there at full size.
    // After half a beat of falling, a fifth of the size is left.
    const size = (kind === 'empty' ? frozen : 1) * (1 - fall * 1.6);
    return { size, x: fall * 50, y: fall * fall * 420, turn: fall * 3 };
  },
  dust(ctx, beat, way) {
    // New blocks remain standing, so nothing splinters from them.
    if (way.kind === 'comes') return;
    const cut = cutAt(way.column, way.height);
    scatter(way, beat, [cut, cut + 0.7], 5, (age, next) => {
      const x = way.x + (next() - 0.4) * 110 * age;
      const y = way.y - next() * 70 * age + age * age * 130;
      fill(ctx, disc(x, y, 4.6 * (1 - age * 0.6), 3, next() * 3), next() > 0.5 ? '#ffffff' : '#9fd6f7');
    });
  },
  live(show) {
    ripples(show.stage.ctx, show.now, '#cfeaf7');
    seal(show);
  },
};
