import { between, during } from '../kit/act';
import { chance } from '../kit/chance';
import { dot, downward, fill, inside, lifted, line, outward } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { box, disc, shape } from '../kit/shapes';
import { sunlit } from '../kit/sunlight';
import type { Moment } from '../kit/time';
import type { Ctx, Life } from './life';
import { type Drop, drawWax, melt } from './wax';

const glass = shape('M188 92L166 250C156 300 176 338 196 352H284C304 338 324 300 314 250L292 92Z');

const FOOT = shape('M196 352H284L318 458C320 466 314 470 306 470H174C166 470 160 466 162 458Z');
const CAP = shape('M204 18Q204 12 210 12H270Q276 12 276 18L294 96H186Z');

/** Chrome shows a bright window, the dark room beside it, and an edge of light. */
function polished(ctx: Ctx, path: Path2D, left: number, right: number): void {
  const room = ctx.createLinearGradient(left, 0, right, 0);
  for (const [share, colour] of [
    [0, '#5c6480'],
    [0.1, '#dfe6f4'],
    [0.2, '#7d87a4'],
    [0.3, '#ffffff'],
    [0.42, '#f1f4fb'],
    [0.5, '#8791ad'],
    [0.66, '#4a5270'],
    [0.8, '#6d7794'],
    [0.9, '#e9eef8'],
    [1, '#596180'],
  ] as const)
    room.addColorStop(share, colour);
  lifted(ctx, path, room, 10, 0.4);
}

/** Where wax rests, hot below and cool above. */
const [FLOOR, CEILING] = [372, 70] as const;
/** Where the two envoys meet. */
const TABLE = 214;

/** Seconds from the full minute that the talks aim at: negative before it, as they begin so early. */
const fromMinute = (time: number): number => ((time + 36) % 60) - 36;

/** The pools at both ends, which never lie quite still. */
function pools(time: number): readonly Drop[] {
  return [-44, 0, 44].flatMap((aside, index) => {
    const swell = Math.sin(time / 3 + index * 2.1) * 3;
    return [
      [240 + aside, FLOOR + 2 - swell, 42],
      [240 + aside * 0.8, CEILING + swell, 32],
    ] as const;
  });
}

/** Who is on the way by himself. Each minute it is somebody else, who leaves the room to the talks. */
function wanderers(time: number): readonly Drop[] {
  const next = chance(Math.floor(time / 60) + 5);
  const second = time % 60;
  return [0, 1, 2].map((index) => {
    const rises = index !== 1;
    const [start, long] = [10 + index * 4 + next() * 2, 13 + next() * 3];
    const way = between(second, start, start + long);
    const [x, size] = [240 + (next() - 0.5) * 52, 20 + next() * 12];
    const share = rises ? 1 - way : way;
    return [x + Math.sin(second / 4 + index) * 9, CEILING + (FLOOR - CEILING) * share, size];
  });
}

interface Envoy {
  readonly side: 1 | -1;
  readonly x: number;
  readonly y: number;
  /** 1 while they are one heart. */
  readonly agreed: number;
}

/** One comes from above and one from below; at the full minute they become a heart, and then part as friends. */
function envoys(away: number): readonly Envoy[] {
  const met = between(away, -36, -14) - between(away, 7, 24);
  const agreed = between(away, -2.5, 0.4) - between(away, 4, 7);
  return ([-1, 1] as const).map((side) => {
    const home = side < 0 ? FLOOR : CEILING;
    return { side, x: 240 + side * (10 + met * 26 - agreed * 12), y: TABLE + (home - TABLE) * (1 - met), agreed };
  });
}

const ARM = [0, 0.2, 0.4, 0.6, 0.8, 1] as const;

/** What an envoy is made of, with the arm that he holds out before they agree. */
function bodyOf({ side, x, y, agreed }: Envoy, away: number): readonly Drop[] {
  const beat = 1 + Math.max(0, Math.sin(away * Math.PI * 2)) * 0.08 * agreed;
  const reach = during(away, -8.4, -2.2, 0.9);
  const shake = Math.sin((away + 8) * 5) * 9 * during(away, -7.4, -3, 0.4);
  return [
    [x, y, (23 + agreed * 3) * beat],
    [x - side * agreed * 13, y + agreed * 17, 20 * beat],
    [x - side * agreed * 21, y + agreed * 35, 13 * beat],
    ...(reach ? ARM.map((joint) => [x - side * (14 + joint * 22 * reach), y + 9 + shake * joint, 5.5] as const) : []),
  ];
}

const INK = '#4a1a44';

/** `open` is how far the eyes are open, `aside` where they look, `talk` how far the mouth is open. */
function drawFace(ctx: Ctx, x: number, y: number, open: number, aside: number, talk: number): void {
  for (const side of [-1, 1]) {
    const eye = x + side * 9;
    if (open < 0.15) line(ctx, new Path2D(`M${eye - 5} ${y}q5 -6 10 0`), INK, 2.8);
    else {
      dot(ctx, eye, y, '#fffbe8', 6.6, 7.4 * open);
      dot(ctx, eye + aside * 3, y, INK, 3.4, 3.8 * open);
    }
  }
  if (talk > 0.1) dot(ctx, x + aside * 2, y + 12, INK, 3.6, 4.4 * talk);
  else line(ctx, new Path2D(`M${x - 4 + aside * 2} ${y + 10}q4 4 8 0`), INK, 2.4);
}

/** They keep an eye on each other, talk in turn, and are happy once they agree. */
function drawEnvoy(ctx: Ctx, { side, x, y, agreed }: Envoy, away: number): void {
  const awake = during(y, 108, 338, 16);
  if (!awake) return;
  const isBlinking = (away + 60 + side) % 3.7 < 0.15;
  const turn = Math.floor((away + 60) / 1.6) % 2 === (side < 0 ? 0 : 1);
  const talk = turn ? Math.abs(Math.sin(away * 9)) * during(away, -15, -8.4, 0.4) : 0;
  ctx.globalAlpha = awake;
  drawFace(ctx, x, y - 5 + agreed * 3, isBlinking || agreed > 0.6 ? 0 : 1, -side, talk);
  ctx.globalAlpha = 1;
}

/** Now and then somebody opens his eyes, to see how the talks are going. */
function look(ctx: Ctx, now: Moment, drops: readonly Drop[]): void {
  const second = sinceOf(now, 127, 3.4);
  const drop = drops.find(([, y]) => y > 140 && y < 300);
  if (second === 0 || !drop) return;
  const isBlinking = second > 2.1 && second < 2.25;
  const open = isBlinking ? 0.1 : between(second, 0, 0.5) - between(second, 2.9, 3.4);
  const aside = between(second, 0.7, 0.9) - 2 * between(second, 1.5, 1.7) + between(second, 2.3, 2.5);
  drawFace(ctx, drop[0], drop[1] - 4, open, aside, 0);
}

/** Pictures a second: what moves this slowly shows no step. */
const STEPS = 8;
let meltedAt = -1;

export const lavaLamp: Life = {
  back(ctx, light) {
    polished(ctx, FOOT, 162, 318);
    polished(ctx, CAP, 186, 294);
    // Turned grooves.
    for (const [y, half] of [
      [372, 50],
      [380, 53],
      [448, 75],
      [30, 40],
    ] as const) {
      line(ctx, shape(`M${240 - half} ${y}H${240 + half}`), 'rgba(36,28,60,.55)', 2.4, 'butt');
      line(ctx, shape(`M${240 - half} ${y + 2.4}H${240 + half}`), 'rgba(255,255,255,.5)', 1.6, 'butt');
    }
    sunlit(ctx, light);
    // The wax shines on the metal next to it.
    ctx.save();
    ctx.globalCompositeOperation = 'source-atop';
    const warm = (power: number) => `rgba(255,122,60,${(power * (0.6 + light.dark * 0.4)).toFixed(2)})`;
    fill(ctx, box(150, 352, 180, 60), downward(ctx, 352, 412, warm(0.6), warm(0.2), warm(0)));
    fill(ctx, box(180, 56, 120, 40), downward(ctx, 56, 96, warm(0), warm(0.2), warm(0.5)));
    ctx.globalCompositeOperation = 'destination-over';
    const glow = 0.16 + light.dark * 0.4;
    fill(
      ctx,
      disc(240, 240, 226),
      outward(
        ctx,
        240,
        240,
        226,
        `rgba(255,120,60,${glow.toFixed(2)})`,
        `rgba(255,90,90,${(glow * 0.36).toFixed(2)})`,
        'rgba(255,90,90,0)',
      ),
    );
    ctx.restore();
    fill(ctx, glass, downward(ctx, 90, 350, '#5a1f7a', '#a82a7c', '#ff6a4a'));
  },
  live({ ctx }, now) {
    const time = Math.floor(now.time * STEPS) / STEPS;
    const alone = wanderers(time);
    const away = fromMinute(time);
    const pair = envoys(away);
    if (time !== meltedAt) melt([...pools(time), ...alone, ...pair.flatMap((envoy) => bodyOf(envoy, away))]);
    meltedAt = time;
    ctx.save();
    ctx.clip(glass);
    drawWax(ctx);
    look(ctx, now, alone);
    for (const envoy of pair) drawEnvoy(ctx, envoy, away);
    ctx.restore();
  },
  front(ctx) {
    inside(ctx, glass, 'rgba(60,10,70,.6)', 22, -4, 0);
    line(ctx, shape('M196 110L177 250C173 274 177 294 182 306'), 'rgba(255,255,255,.75)', 6);
  },
};
