import { frontWindows, type ProgramView } from './frontWindows';
import type { StandIn } from './programs';

/** macOS: plays the scripting host with the one script that the application has for it, which tells of windows. */
export const scriptingHost =
  (view: ProgramView): StandIn =>
  (program) => {
    let printed = '';
    const print = () => {
      const ordinary = frontWindows(view, ({ levelNumber }) => levelNumber === 0);
      const line = JSON.stringify(ordinary.map(({ x, y, width, height }) => [x, y, width, height]));
      if (line !== printed) program.say(`${line}\n`);
      printed = line;
    };
    print();
    return { killed: view.watch(print) };
  };
