import { type ConceptCopy, SCENE_HEIGHT, SCENE_WIDTH, type SceneConcept } from '../../scene/RestScene';
import { clamp } from '../easing';
import { BlanketCloth, SPREAD } from './BlanketCloth';
import { BlanketProps } from './BlanketProps';

/** Where he sleeps, and where he is out of sight. */
const [BED, OUT_OF_SIGHT] = [96, 198];
/** The share of a fast uncover in which the quilt flies off. */
const THROW = 6 / 7;

export interface BlanketState {
  /** How much of the scene is covered. */
  fill: number;
  /** The quilt's right edge, 0 without a quilt. */
  edge: number;
  /** Rows that stand up from the bottom. */
  height: number;
  /** Rows by which a thrown quilt has risen. */
  lift: number;
  time: number;
  pat: 0 | 1;
  fast: number;
  /** The quilt when it was thrown. */
  from: { readonly edge: number; readonly height: number; readonly lift: number };
  /** He carries the folded quilt. */
  carry: boolean;
  fling: { readonly x: number; readonly y: number; readonly vx: number; age: number } | null;
  lastX?: number;
  readonly pattern: OffscreenCanvas;
  /** How the pattern was last painted. */
  bob?: number;
}

export type BlanketConcept = ConceptCopy<BlanketState>;

/** In from the left, across with the quilt in his hand, and back to the middle. */
function placeInCover(progress: number): number {
  if (progress < 0.09) return (28 * progress) / 0.09 - 10;
  if (progress < 0.8) return 18 + (180 * (progress - 0.09)) / 0.71;
  return OUT_OF_SIGHT - (OUT_OF_SIGHT - BED) * clamp((progress - 0.8) / 0.14);
}

export const blanket: SceneConcept<BlanketState> = {
  id: 'blanket',
  reset() {
    const flat = { edge: 0, height: 0, lift: 0 };
    const still = { fill: 0, time: 0, pat: 0, fast: 0, carry: false, fling: null } as const;
    this.state = { ...flat, ...still, from: flat, pattern: new OffscreenCanvas(SCENE_WIDTH, SCENE_HEIGHT) };
    this.home.x = -10;
  },
  cover(dt, progress) {
    const { state } = this;
    this.home.x = placeInCover(progress);
    state.time += dt;
    state.fill = progress;
    state.lift = 0;
    state.carry = progress < 0.09;
    state.edge = progress < 0.09 ? 0 : progress < 0.8 ? this.home.x : SPREAD;
    state.height = this.h * clamp((progress - 0.09) / 0.13);
    state.pat = progress > 0.94 && Math.floor((progress - 0.94) / 0.015) % 2 ? 1 : 0;
    this.workFrame = progress <= 0.94 ? 'walk-a' : state.pat ? 'front-sign' : 'climb';
  },
  rest(dt) {
    Object.assign(this.state, { fill: 1, edge: SPREAD, height: this.h, pat: 0, time: this.state.time + dt });
    this.home.x = BED;
  },
  uncover(dt, progress) {
    const { state } = this;
    const isOver = progress >= 1;
    state.time += dt;
    state.fill = 1 - progress;
    state.pat = 0;
    state.carry = progress >= 0.94;
    state.edge = isOver ? 0 : SPREAD * (1 - clamp((progress - 0.18) / 0.68));
    state.height = isOver ? 0 : this.h;
    this.home.x = progress < 0.18 ? BED + ((OUT_OF_SIGHT - BED) * progress) / 0.18 : Math.max(22, state.edge);
    this.workFrame = progress < 0.09 ? 'dangle-0' : 'walk-a';
  },
  fastUncover(dt, progress) {
    const { state } = this;
    state.time += dt;
    if (progress === 0) {
      state.from = { edge: state.edge, height: state.height, lift: state.lift };
      // He has raised his arms, and doesn't walk.
      this.home.x = this.actor.x;
    }
    state.fast = progress;
    state.carry = false;
    state.lift = state.from.lift + 136 * clamp(progress / THROW);
    this.workFrame = 'dangle-1';
    if (progress >= THROW) Object.assign(state, { edge: 0, height: 0, fill: 0 });
  },
  support: () => 119,
  render(ctx) {
    BlanketCloth.draw(ctx, this);
    BlanketProps.behind(ctx, this);
  },
};
