import { isOutsideScene } from '../../scene/isOutsideScene';
import type { SceneConcept } from '../../scene/RestScene';
import { smooth } from '../easing';
import { WallDrawing } from './WallDrawing';
import { WallMasonry } from './WallMasonry';
import { WallMotion } from './WallMotion';
import { createWallState, type WallState } from './wallState';

const FLOOR = 119;
const PACE = 70;

export const wall: SceneConcept<WallState> = {
  id: 'wall',
  reset() {
    this.state = createWallState(this.w, this.h);
  },
  cover(dt, progress) {
    // A cover may begin again over what the last one left.
    if (progress === 0) Object.assign(this.state, createWallState(this.w, this.h));
    WallMasonry.build(this, progress);
    this.home.x = this.state.pose?.x ?? this.home.x;
    this.workFrame = this.state.pose?.frame ?? 'front-sign';
    this.state.debris.tick(dt);
  },
  rest(dt) {
    const { state, primary } = this;
    const target = primary ? 108 : 80;
    const from = state.pose?.x ?? target;
    const x = from + Math.max(-PACE * dt, Math.min(PACE * dt, target - from));
    const standing = primary ? 'front-sign' : 'front-sleep';
    state.pose = { x, y: FLOOR, frame: x === target ? standing : 'walk-a', dir: -1 };
    state.cart = null;
    this.home.x = x;
    state.debris.tick(dt);
  },
  uncover(dt, progress) {
    const { state } = this;
    if (progress === 0) {
      state.falling = WallMasonry.snapshot(state);
      state.duration = this.uncoverDuration;
    }
    WallMotion.demolition(this, progress);
    state.debris.tick(dt);
    WallMasonry.collapse(this, progress, false);
  },
  fastUncover(dt, progress) {
    const { state, actor } = this;
    if (progress === 0) {
      const { x, y } = actor;
      Object.assign(state, { fast: true, falling: WallMasonry.snapshot(state), action: null, cart: null });
      state.skipPose = { x, y };
      if (isOutsideScene(actor)) state.flight = { x, y, dir: x < this.w / 2 ? -1 : 1, age: 0 };
    }
    const { x, y } = state.skipPose;
    const frame = progress < 0.13 ? 'UP' : 'DOWN-DIG';
    state.pose = { x, y: y + (FLOOR - y) * smooth(progress), frame, dir: 1 };
    state.debris.tick(dt);
    WallMasonry.collapse(this, progress, true);
  },
  support(x, feetY) {
    return WallMotion.support(this, x, feetY);
  },
  render(ctx) {
    WallDrawing.render(ctx, this);
  },
};
