import { benchServer } from '../content-server/bench';
import { benchBedside } from './benchBedside';
import { benchCatalogue } from './benchCatalogue';
import { benchClocks } from './benchClocks';
import { benchDesk } from './benchDesk';
import { benchReminder } from './benchReminder';
import { benchShop } from './benchShop';
import { benchStage } from './benchStage';
import { benchStart } from './benchStart';
import { benchWallpaper } from './benchWallpaper';
import { benchWindow } from './benchWindow';
import { PlainFailure } from './plainFailure';

const BENCHES: Readonly<Record<string, (args: readonly string[]) => Promise<void>>> = {
  bedside: () => benchBedside(),
  catalogue: () => benchCatalogue(),
  clocks: benchClocks,
  desk: () => benchDesk(),
  reminder: () => benchReminder(),
  server: () => benchServer(),
  shop: benchShop,
  stage: () => benchStage(),
  start: () => benchStart(),
  wallpaper: () => benchWallpaper(),
  window: () => benchWindow(),
};

export async function run([name = '', ...args]: readonly string[]): Promise<void> {
  const bench = BENCHES[name];
  if (!bench) throw new PlainFailure(`npm run bench -- ${Object.keys(BENCHES).join(' | ')}`);
  await bench(args);
  process.exit();
}
