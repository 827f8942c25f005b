import { isOutsideScene } from './isOutsideScene';
import { type RestScene, SCENE_HEIGHT, SCENE_WIDTH } from './RestScene';

export interface ScenePointer {
  readonly action: 'down' | 'move' | 'up' | 'cancel';
  /** Scene units. */
  readonly x: number;
  readonly y: number;
  readonly moveId?: number;
}

export interface Grab {
  pointer(pointer: ScenePointer): void;
  /** Lets go without a way back. */
  release(): void;
}

/** What a grab needs of the director. */
interface GrabDirector {
  readonly scene: Pick<RestScene, 'actor' | 'concept' | 'cancel'>;
  readonly phase: string;
  readonly paused: boolean;
  render(): void;
}

interface Place {
  readonly x: number;
  readonly y: number;
}

/** How far a place lies outside the scene; 0 inside. */
const distanceOutside = ({ x, y }: Place): number => Math.max(0, -x, x - SCENE_WIDTH, 7 - y, y - 7 - SCENE_HEIGHT);

/** Lets the user pick the miner up; carried out of the scene, he ends the break. */
export function createGrab(director: GrabDirector, onOut: () => void): Grab {
  const { scene } = director;
  const { actor, concept } = scene;
  let offset: Place | null = null;
  /** Scenes walk him out of sight themselves: only further out than there counts. */
  let outsideAtPress = 0;

  function release(): void {
    offset = null;
    Object.assign(actor, { drag: false, recovery: null });
  }

  function pick({ x, y }: Place): void {
    const canPick = director.phase === 'cover' || director.phase === 'rest' || director.phase === 'uncover';
    if (director.paused || actor.drag || !canPick) return;
    offset = { x: x - actor.x, y: y - actor.y };
    outsideAtPress = distanceOutside(actor);
    actor.saved = { x: actor.x, y: concept.support(actor.x, actor.y) };
    Object.assign(actor, { drag: true, recovery: null, vy: 0 });
  }

  return {
    release,
    pointer({ action, x, y }) {
      if (action === 'down') {
        pick({ x, y });
      } else if (!offset || !actor.drag) {
        return;
      } else if (action === 'move') {
        actor.x = x - offset.x;
        actor.y = y - offset.y;
        actor.frame = `dangle-${Math.floor(8 * actor.age) % 2}`;
        if (isOutsideScene(actor) && distanceOutside(actor) > outsideAtPress) {
          scene.cancel();
          release();
          onOut();
        }
        director.render();
      } else {
        release();
        Object.assign(actor, { recovery: 'fall', vy: 0 });
      }
    },
  };
}
