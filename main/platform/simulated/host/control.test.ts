import { afterEach, beforeEach, expect, it } from 'vitest';
import { controlDesktop } from '../controlClient';
import { createSimulatedDesktop, type SimulatedDesktop } from '../desktop';
import { type DesktopServer, serveDesktop } from './server';

let desktop: SimulatedDesktop;
let server: DesktopServer;

beforeEach(async () => {
  desktop = createSimulatedDesktop({ identity: { system: 'win32' } });
  server = await serveDesktop(desktop, { bundles: '', controlSecret: 'right' });
});
afterEach(() => server.close());

it('drives the desktop from another process', async () => {
  const control = controlDesktop(server.port, 'right');
  const links: unknown[] = [];
  desktop.application.on('second-instance', (args) => links.push(args.at(-1)));
  await control('setAppearance', { dark: true });
  await control('openLink', 'brisquel://account');
  desktop.windows.create({ width: 100, height: 80, x: 1, y: 2 });
  const { windows, system } = await control('state');
  expect([desktop.appearance.prefersDark(), links, system, windows[0]?.bounds]).toEqual([
    true,
    ['brisquel://account'],
    'win32',
    { x: 1, y: 2, width: 100, height: 80 },
  ]);
  await expect(control('clickTray')).rejects.toThrow('There is no tray icon.');
});

it('answers nobody without the secret', async () => {
  await expect(controlDesktop(server.port, 'wrong')('quit')).rejects.toThrow('Wrong secret.');
  expect(desktop.application.exitCode).toBeNull();
});
