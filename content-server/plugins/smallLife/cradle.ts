import { between, REST } from '../kit/act';
import { mix } from '../kit/colour';
import { dot, fill, line, outward, puffy, rod } from '../kit/materials';
import { APART, occasionOf } from '../kit/occasion';
import { at, box, disc, shape } from '../kit/shapes';
import { sunlit } from '../kit/sunlight';
import { cycle, type Moment } from '../kit/time';
import { type Ctx, type Life, type Light, litPart } from './life';

const BALLS = 5;
/** Half of one, and how long it hangs. */
const [SIZE, LONG] = [26, 262] as const;
/** How far they swing: they stay between the posts. */
const SWING = 0.22;

const hookOf = (ball: number): number => 240 + (ball - 2) * SIZE * 2;

/** How many swing together. Around the full minute more and more join in, and on it the whole office goes out. */
function swingers(beat: number): number {
  if (beat >= REST) return 1;
  // A ball only ever joins or leaves while all hang straight.
  const half = Math.floor(beat + 0.36);
  return Math.max(1, BALLS - Math.abs(half) * 2);
}

/** Steel shows the room around it: the window by day, the lamp by night. */
function steel(ctx: Ctx, { dark, side }: Light): void {
  ctx.scale(SIZE / 22, SIZE / 22);
  puffy(ctx, disc(0, 0, 22), '#9aa6b8', 12, 0.35);
  const sky = mix('#ffffff', '#aab4dc', dark);
  fill(ctx, disc(0, 0, 22), outward(ctx, -7, -9, 33, sky, '#c3ccd9', '#6d788a', '#47505f'));
  const shine = mix('#ffffff', '#ffc061', dark);
  at(ctx, -2 - side * 7, -10, () => fill(ctx, disc(0, 0, 6 + dark * 2, 4.4 + dark), shine), -0.6 * side);
  line(ctx, shape('M-14 12C-6 18 6 18 14 12'), 'rgba(255,170,110,.6)', 4);
}

const LASTS = 5.4;

/** The middle three look up from their papers and follow the meeting. One of them doesn't make it to the end. */
function attend(ctx: Ctx, now: Moment, out: number, isClick: boolean): void {
  const meeting = occasionOf(now, 194, LASTS, APART);
  if (!meeting) return;
  const second = meeting.since;
  const sleeper = 1 + Math.floor(meeting.luck * 3);
  for (const ball of [1, 2, 3]) {
    const late = (ball % 3) * 0.18;
    const awake = between(second, late, late + 0.35) - between(second, LASTS - 0.5, LASTS);
    if (awake <= 0) continue;
    const nods = ball === sleeper ? between(second, 2.4, 3.6) : 0;
    // The others have noticed.
    const aside = second > 3.9 && ball !== sleeper ? Math.sign(sleeper - ball) * 4 : out * 4;
    const [x, y] = [hookOf(ball), 68 + LONG - 4 + nods * 4];
    const open = (isClick ? 0.15 : 1 - nods * 0.9) * awake;
    for (const eye of [x - 9, x + 9]) {
      if (open < 0.25) line(ctx, new Path2D(`M${eye - 5} ${y}q5 6 10 0`), '#2c3242', 3.2);
      else {
        dot(ctx, eye, y, '#ffffff', 8.2, 9.2 * open);
        dot(ctx, eye + aside * 0.8, y, '#22242f', 4, Math.min(4.3, 8.5 * open));
      }
    }
  }
}

export const cradle: Life = {
  back(ctx, light) {
    puffy(ctx, box(24, 408, 432, 48, 14), '#7a4a32', 14, 0.35);
    fill(ctx, box(44, 414, 392, 7, 3), 'rgba(255,220,180,.35)');
    for (const x of [40, 440]) rod(ctx, shape(`M${x} 412V70`), '#b3bcc9', 13, { shine: 0.8 });
    rod(ctx, shape('M40 66H440'), '#c9d1dc', 15, { shine: 0.8 });
    sunlit(ctx, light);
  },
  live(stage, now, beat, light) {
    const { ctx } = stage;
    const way = cycle(now, 2, 0.18);
    const swingBy = Math.sin(way * Math.PI * 2) * SWING;
    const many = swingers(beat);
    for (let ball = 0; ball < BALLS; ball += 1) {
      const isOut = swingBy < 0 ? ball < many : ball >= BALLS - many;
      const angle = isOut ? swingBy : 0;
      const hook = hookOf(ball);
      const x = hook + Math.sin(angle) * LONG;
      const y = 68 + Math.cos(angle) * LONG;
      const thread = new Path2D(`M${hook - 12} 68L${x.toFixed(1)} ${(y - SIZE + 3).toFixed(1)}L${hook + 12} 68`);
      line(ctx, thread, mix('#8d96a8', '#a9a3c4', light.dark), 2);
      at(ctx, x, y, () => litPart(stage, 'ball', light, 58, (still) => steel(still, light)));
    }
    const since = (way % 0.5) * 2;
    attend(ctx, now, Math.max(-1, Math.min(1, (swingBy / SWING) * 2.1)), since < 0.1);
    // Click.
    if (since > 0.24 || many === BALLS) return;
    const struck = hookOf(way < 0.5 ? 0 : BALLS - 1);
    ctx.save();
    ctx.globalAlpha = 1 - since / 0.24;
    at(ctx, struck, 68 + LONG, () => line(ctx, shape('M0 -36V-50M-17 -32L-26 -44M17 -32L26 -44'), '#f5a13a', 4));
    ctx.restore();
  },
};
