import { mix } from '../kit/colour';
import { type Daylight, daylightAt, tinted } from '../kit/daylight';
import { type Frame, type Lighting, sculpt } from '../kit/sculpt';
import { SettledSize } from '../kit/settledSize';
import { EDGE, type Stage } from '../kit/stage';
import { cycle, type Moment } from '../kit/time';
import { marblePicture } from './glass';
import { hamsterOf, type Posture } from './hamster';
import type { Act } from './shift';
import { BOARD, boardPicture, standPicture, wheelPicture } from './shop';

const lighting: Lighting = {
  from: [-0.5, -0.75, 0.7],
  lamp: [1.15, 1.05, 0.9],
  sky: [0.42, 0.45, 0.55],
  ground: [0.4, 0.28, 0.2],
};

/** More pixels a unit than these nobody sees in wood and in fur. */
const FINEST = 1.7;
const FINEST_FUR = 1.3;
/** Seconds until the light moves on. */
const LIGHT = 900;
const STRIDES = 8;
/** Pictures of the wheel between two of its slots. */
const TURNS = 5;

export const HAMSTER: Frame = { left: -78, top: -112, width: 166, height: 122 };
/** Where that is in the face while it runs. */
const RUNNING: Frame = { ...HAMSTER, left: HAMSTER.left + 278, top: HAMSTER.top + 408 };
const WHOLE: Frame = { left: 0, top: 0, width: EDGE, height: EDGE };

const RUN: Posture = { stride: 0, look: 0, duck: 0, eyes: 'open', cheeks: 0 };
const postures: Readonly<Record<Exclude<Act, 'run'>, Posture>> = {
  duck: { ...RUN, stride: null, look: 0.15, duck: 1, eyes: 'shut' },
  look: { ...RUN, stride: null, look: 0.8 },
  chew: { ...RUN, stride: null, look: 0.8, duck: 0.12, cheeks: 0.8 },
  ride: { ...RUN, stride: 0.2, look: 0.5, duck: 0.5 },
};

const HONEY = [1, 0.5, 0.05] as const;
const LIT = [1, 0.62, 0.12] as const;
const CREAM = [1, 0.86, 0.5] as const;
const BLUE = [0.05, 0.62, 0.9] as const;

/** The light of the hour. By night the time itself is the lamp. */
function lightOn(pen: CanvasRenderingContext2D, { left, top }: Frame, { tint, dark }: Daylight): CanvasGradient {
  const { a } = pen.getTransform();
  const x = (BOARD.left + BOARD.width / 2 - left) * a;
  const y = (BOARD.top + BOARD.height / 2 - top) * a;
  const gradient = pen.createRadialGradient(x, y, 60 * a, x, y, 290 * a);
  const night = mix(tint, '#ffffff', 0.24 * dark);
  gradient.addColorStop(0, mix(night, '#ffcf9a', 0.85 * dark));
  gradient.addColorStop(0.5, mix(night, '#ffb98a', 0.5 * dark));
  gradient.addColorStop(1, night);
  return gradient;
}

interface Made {
  readonly detail: number;
  readonly picture: HTMLCanvasElement;
}

/** Makes every part of the toy once for its size, and puts it under the light of the hour. */
export class Workshop {
  private readonly made = new Map<string, Made>();
  private readonly scale = new SettledSize();
  private readonly stage: Stage;
  private detail = 1;
  private light = daylightAt(12);
  /** Names the size and the light that everything is drawn for. */
  key = '';

  constructor(stage: Stage) {
    this.stage = stage;
  }

  begin({ time }: Moment): void {
    this.detail = Math.min(FINEST, this.scale.follow(this.stage.ctx.getTransform().a));
    this.light = daylightAt(time / 3600);
    this.key = `${this.detail}/${Math.floor(time / LIGHT)}`;
  }

  stand(): HTMLCanvasElement {
    return this.lit('stand', WHOLE, () => standPicture(this.detail, lighting));
  }

  board(): HTMLCanvasElement {
    return this.lit('board', WHOLE, () => boardPicture(this.detail, lighting));
  }

  /** The wheel after so many slots. */
  wheel(turned: number): HTMLCanvasElement {
    const phase = Math.floor((turned - Math.floor(turned)) * TURNS);
    return this.lit(`wheel${phase}`, WHOLE, () => wheelPicture(this.detail, lighting, phase / TURNS));
  }

  hamster(act: Act, now: Moment): HTMLCanvasElement {
    const step = act === 'run' ? Math.floor(cycle(now, 0.5) * STRIDES) : 0;
    const posture = act === 'run' ? { ...RUN, stride: step / STRIDES } : postures[act];
    return this.lit(`${act}${step}`, HAMSTER, () => {
      const detail = Math.min(FINEST_FUR, this.detail);
      return sculpt(HAMSTER, detail, lighting, hamsterOf(posture));
    });
  }

  /** A marble in the middle of a picture 30 units wide. */
  marble(isLit: boolean, isBlue: boolean): HTMLCanvasElement {
    const colour = isBlue ? BLUE : isLit ? LIT : HONEY;
    return this.plain(`marble${isLit}${isBlue}`, () => marblePicture(this.detail, colour, CREAM, isLit ? 1 : 0.2));
  }

  /** Making a picture takes longer than drawing a frame, so it outlasts changes of the settings. */
  private plain(name: string, make: () => HTMLCanvasElement): HTMLCanvasElement {
    const known = this.made.get(name);
    if (known?.detail === this.detail) return known.picture;
    const picture = make();
    this.made.set(name, { detail: this.detail, picture });
    return picture;
  }

  private lit(name: string, frame: Frame, make: () => HTMLCanvasElement): HTMLCanvasElement {
    return this.stage.drawn(name, this.key, frame.width, (pen) => {
      pen.drawImage(this.plain(name, make), 0, 0, frame.width, frame.height);
      tinted(pen, lightOn(pen, frame === HAMSTER ? RUNNING : frame, this.light));
    });
  }
}
