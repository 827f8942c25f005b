/*
 * Runs one import at a time through the two steps that checkBorders takes for real files:
 * importsIn turns the text into a project path or package name, and borderFault judges it. Both
 * work on strings alone, so the paths need not exist.
 */
import { expect, it } from 'vitest';
import { borderFault, importsIn } from './borders';

it.each([
  ['main/tray/tray.ts', "import { app } from 'electron';", 'only its own host knows the real runtime'],
  ['main/platform/electron/system.ts', "import {\n  app,\n} from 'electron';", null],
  [
    'main/tray/tray.ts',
    "import { startApplication } from '../main';",
    'files directly in main/ stand above every subject',
  ],
  ['main/main.ts', "import { createTray } from './tray/tray';", null],
  [
    'renderer/wallpaper/page.ts',
    "import script from 'inline-script:../codeClock/host/hostScript';",
    "renderer/codeClock/host/hostScript is codeClock's own business; import what stands directly in its folder",
  ],
  ['renderer/wallpaper/page.ts', "const late = import('../../main/main');", 'renderer/ never imports main/'],
  ['shared/world.ts', "export { clock } from '../renderer/clock';", 'shared/ imports nothing outside itself'],
])('%s: %s', (file, text, fault) => {
  // Without a match the target is "", which equals neither null nor a fault, so an import the
  // pattern misses fails its row.
  const [target = ''] = importsIn(file, text);
  expect(target && borderFault(file, target)).toBe(fault);
});
