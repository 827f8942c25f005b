import type { ConceptCopy, SceneConcept } from '../../scene/RestScene';
import { FLOOR, ShutterMotion } from './ShutterMotion';
import { ShutterPaint } from './ShutterPaint';

export type ShutterMode = 'walk' | 'lift' | 'hang' | 'latch' | 'rest' | 'alarm' | 'unlock' | 'push' | 'kick';

export interface ShutterState {
  /** The row of the shutter's lower edge: 0 without a shutter, 120 closed. */
  bottom: number;
  /** How far the shutter's box has slid in, 0 to 1. */
  box: number;
  /** The row of the lift's tread; on the floor it is hidden. */
  lift: number;
  /** The miner holds the handle. */
  contact: boolean;
  lock: boolean;
  mode: ShutterMode;
  /** Seconds of the scene. */
  clock: number;
  /** What a fast uncover began with. */
  from: number;
  boxFrom: number;
  fastLift: number;
  fastX: number;
  fastContact: boolean;
  /** A miner who was thrown out of the scene. */
  flung: { readonly x: number; readonly y: number; readonly vx: number; readonly vy: number; age: number } | null;
}

export type ShutterConcept = ConceptCopy<ShutterState>;

export const shutter: SceneConcept<ShutterState> = {
  id: 'shutter',
  reset() {
    const open = { bottom: 0, box: 0, lift: FLOOR, contact: false, lock: false, mode: 'walk', clock: 0 } as const;
    this.state = { ...open, from: 0, boxFrom: 0, fastLift: FLOOR, fastX: 96, fastContact: false, flung: null };
    this.home.x = 96;
  },
  cover(dt, progress) {
    const { state } = this;
    // A cover may begin again after a miner who was thrown.
    if (progress === 0) Object.assign(state, { lock: false, flung: null });
    Object.assign(state, ShutterMotion.cover(progress), { clock: state.clock + dt });
    this.home.x = 96;
  },
  rest(dt) {
    const { state } = this;
    Object.assign(state, ShutterMotion.rest(), { clock: state.clock + dt });
    this.home.x = 38;
  },
  uncover(dt, progress) {
    const { state } = this;
    Object.assign(state, ShutterMotion.uncover(progress), { clock: state.clock + dt });
    this.home.x = 96;
  },
  fastUncover(dt, progress) {
    const { state, actor } = this;
    if (progress === 0) {
      const { bottom, box, lift, contact } = state;
      Object.assign(state, { from: bottom, boxFrom: box, fastLift: lift, fastX: actor.x, fastContact: contact });
    }
    Object.assign(state, ShutterMotion.fastUncover(state, progress), { clock: state.clock + dt });
  },
  support(x, feetY) {
    return ShutterMotion.support(this, x, feetY);
  },
  render(ctx) {
    ShutterPaint.scene(ctx, this);
  },
};
