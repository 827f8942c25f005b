import { type Point, platform, type Unsubscribe } from '../platform/platform';

const LOOK_MS = 50;

/** Linux tells where it is only while one of the program's windows gets the mouse. */
export const isCursorAlwaysTold = (): boolean => platform().identity.system !== 'linux';

const followers = new Set<(cursor: Point) => void>();
let timer: NodeJS.Timeout | undefined;

function startLooking(): NodeJS.Timeout {
  const { screens } = platform();
  let last = screens.cursor();
  return setInterval(() => {
    const cursor = screens.cursor();
    if (cursor.x === last.x && cursor.y === last.y) return;
    last = cursor;
    for (const follow of followers) follow(cursor);
  }, LOOK_MS);
}

/** Calls back whenever the cursor has moved, wherever it is. There is one timer for all, and none for nobody. */
export function followCursor(follow: (cursor: Point) => void): Unsubscribe {
  followers.add(follow);
  timer ??= startLooking();
  return () => {
    followers.delete(follow);
    if (followers.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}
