import { RestActor as miner } from '../../../../renderer/restReminder/scene/RestActor';
import type { ActorState, MinerScene } from '../../../../renderer/restReminder/scene/RestScene';
import type { RestPhase } from './director';

/** So much further he leans back when he is told to come later. */
const OUT_OF_SIGHT = 21;

/** The application's miner, who can also be put off. */
export const RestActor = {
  ...miner,

  /** Nothing turns him here, and before a drag he has no place to go back to. */
  create(): ActorState {
    const { spin, saved, ...actor } = miner.create();
    return actor as ActorState;
  },

  update(screen: MinerScene, dt: number, phase: RestPhase, age: number): void {
    if (phase === 'postponed') miner.update({ ...screen, w: screen.w + OUT_OF_SIGHT }, dt, 'peek', age);
    else miner.update(screen, dt, phase, age);
  },

  render(screen: MinerScene, { phase, timer }: { readonly phase: RestPhase; readonly timer: number }): void {
    miner.render(screen, { phase: phase === 'postponed' ? 'idle' : phase, timer }, false);
  },
};
