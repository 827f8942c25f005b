import { containsArea, isSameArea } from '../../../../shared/rectangles';
import type { Rectangle } from '../../platform';
import { frontWindows, type ProgramView } from './frontWindows';
import type { StandIn } from './programs';
import type { SimulatedScreens } from './screens';
import type { SimulatedWindow } from './window';

/** So often it looks at what covers its display. */
const LOOK_MS = 500;

const handleOf = (window: SimulatedWindow): string =>
  new DataView(window.getNativeHandle().buffer).getBigUint64(0, true).toString(16);

/** Windows: plays the program that puts a wallpaper window behind the icons. */
export const wallpaperHelper =
  (view: ProgramView, screens: SimulatedScreens): StandIn =>
  (program) => {
    const [handle, , ...pixels] = program.args;
    const window = view.windows.all().find((one) => handleOf(one) === handle);
    let place: Rectangle | undefined;
    let wasCovered = false;
    let nextLook: NodeJS.Timeout | undefined;

    function leave(exitCode: number): void {
      endWatch();
      if (window && !window.isDestroyed) window.hide();
      program.end(exitCode);
    }

    /** The program counts in pixels of the screen, the desktop doesn't. */
    function layDown(bounds: readonly string[]): void {
      const [x = 0, y = 0, width = 0, height = 0] = bounds.map(Number);
      const isMeant = (display: Rectangle) => isSameArea(screens.toPhysical(display), { x, y, width, height });
      place = screens.all().find((display) => isMeant(display.bounds))?.bounds;
      if (window && place) {
        window.putOnGround(place);
        return;
      }
      program.say('error desktop_not_found\n');
      leave(1);
    }

    function tellOfCover(): void {
      // Those that let the mouse through count as see-through.
      const solid = frontWindows(view, ({ isOnGround, clickThrough }) => !isOnGround && clickThrough === 'off');
      const isCovered = solid.some((front) => place && containsArea(front, place));
      if (isCovered !== wasCovered) program.say(`fullscreen ${Number(isCovered)}\n`);
      wasCovered = isCovered;
    }

    const stopWatching = view.watch(() => {
      nextLook ??= setTimeout(() => {
        nextLook = undefined;
        tellOfCover();
      }, LOOK_MS);
    });
    const endWatch = () => {
      stopWatching();
      clearTimeout(nextLook);
    };
    layDown(pixels);
    tellOfCover();
    program.say('ready\n');
    return {
      hear(line) {
        const [word, ...bounds] = line.trimEnd().split(' ');
        if (word === 'bounds') layDown(bounds);
        else leave(0);
      },
      inputEnded: () => leave(0),
      killed: endWatch,
    };
  };
