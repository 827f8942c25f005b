import type { Area } from '../../../shared/rectangles';
import type { SceneSnapshot } from '../drivers/sceneDriver';
import { SCENE_HEIGHT, SCENE_WIDTH } from '../scene/RestScene';
import type { MinerElements } from './minerElements';

/** Around the bubble: its shadow, and the way that it slides in. */
const ROOM = 40;
/** Coarse, or the bubble's place would change with each frame of that. */
const STEP = 16;
/** The miner with his sign and what he stands on, in pixels of the scene around his feet. */
const REACH = { left: 30, up: 36, down: 6 };

function between(left: number, top: number, right: number, bottom: number): Area {
  const [x, y] = [STEP * Math.floor(left / STEP), STEP * Math.floor(top / STEP)];
  return { x, y, width: STEP * Math.ceil(right / STEP) - x, height: STEP * Math.ceil(bottom / STEP) - y };
}

function areasOf({ bubble }: MinerElements, { actor }: SceneSnapshot): readonly Area[] {
  const [across, down] = [innerWidth / SCENE_WIDTH, innerHeight / SCENE_HEIGHT];
  const [head, feet] = [(actor.y - REACH.up) * down, (actor.y + REACH.down) * down];
  const miner = between((actor.x - REACH.left) * across, head, innerWidth, feet);
  if (!bubble.classList.contains('visible')) return [miner];
  const { left, top, right, bottom } = bubble.getBoundingClientRect();
  return [miner, between(left - ROOM, top - ROOM, right + ROOM, bottom + ROOM)];
}

/** Linux shows no more of the miner who looks in than his page tells of: whatever lies around him is the user's. */
export function createAreasReport(elements: MinerElements): (snapshot: SceneSnapshot) => void {
  const { desktopBridge } = globalThis;
  if (desktopBridge?.platform !== 'linux') return () => {};
  let told = '';
  return (snapshot) => {
    if (snapshot.phase !== 'peek' || !snapshot.primary) return;
    const areas = areasOf(elements, snapshot);
    const text = JSON.stringify(areas);
    if (text !== told) desktopBridge.ipc.sendMessage('fly-miner-areas', areas);
    told = text;
  };
}
