import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { app } from 'electron';
import { startApplication } from '../../main';
import { x11Switch } from '../../x11Switch';
import { ENGINE_FEATURES } from '../engineFeatures';
import { installPlatform } from '../platform';
import { application, folders, identity } from './application';
import { crashReports } from './crashReports';
import { menus } from './menus';
import { messages } from './messages';
import { network, schemes } from './network';
import { programs } from './programs';
import { appearance, power, screens, secureStorage, system } from './system';
import { updates } from './updates';
import { windows } from './windows';

// Sandboxed clocks may tell no names to a name server.
app.commandLine.appendSwitch('blink-settings', 'dnsPrefetchingEnabled=false');
app.commandLine.appendSwitch('enable-features', ENGINE_FEATURES);
app.enableSandbox();
// The system keeps the key of the secure storage under this name.
app.setName(app.isPackaged ? 'Brisquel' : 'Brisquel Development');
if (!app.isPackaged) {
  // A developer's start stands beside an installed Brisquel: with data, tokens and an instance lock of its own.
  const userData = join(app.getPath('appData'), app.getName());
  mkdirSync(userData, { recursive: true });
  app.setPath('userData', userData);
}

installPlatform({
  identity,
  folders,
  application,
  windows,
  messages,
  screens,
  menus,
  power,
  appearance,
  system,
  programs,
  secureStorage,
  network,
  schemes,
  updates,
  crashReports,
  clock: { now: () => Date.now(), monotonic: () => performance.now() },
});

const wantedSwitch = x11Switch(process.platform, process.env, process.argv);
if (wantedSwitch) {
  // The engine has read its switches before this script: it takes another start.
  application.startAfterEnd([...process.argv, wantedSwitch]);
  application.exit(0);
} else {
  void startApplication();
}
