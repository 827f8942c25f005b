import type { IncomingMessage, ServerResponse } from 'node:http';
import type { PowerEvents, UpdateInfo, WindowOptions } from '../../platform';
import type { SimulatedDesktop } from '../desktop';
import type { AppearanceSettings } from '../model/ambience';
import type { ItemPath } from '../model/menus';
import type { DisplaySettings } from '../model/screens';
import { isSame } from './guard';
import { readAll } from './outsidePages';

/** What a journey may do to the running desktop from outside. Answers travel as JSON. */
const controlActions = (desktop: SimulatedDesktop) => ({
  state: () => ({
    system: desktop.identity.system,
    /** From back to front. */
    windows: desktop.windows.stack().map((window) => ({
      id: window.id,
      page: window.page.address,
      isLoading: window.page.isLoading,
      bounds: window.getBounds(),
      isVisible: window.isVisible,
      isFocused: window.isFocused,
      isMinimized: window.isMinimized,
      isFullScreen: window.isFullScreen,
      isAlwaysOnTop: window.isAlwaysOnTop,
      isOnGround: window.isOnGround,
      clickThrough: window.clickThrough,
      options: window.options,
    })),
    displays: desktop.screens.all(),
    menu: desktop.menus.open?.items ?? null,
    applicationMenu: desktop.menus.application,
    messageBoxes: desktop.menus.messageBoxes.map(({ message, detail, buttons }) => ({ message, detail, buttons })),
    trays: desktop.menus.trays.map(({ icon, tooltip }) => ({ icon, tooltip })),
    openedAddresses: desktop.system.openedAddresses,
    openedFiles: desktop.system.openedFiles,
    crashReports: desktop.crashReports.sent,
    updateChecks: desktop.updates.checks,
    opensAtLogin: desktop.application.loginItem.isOpenAtLogin(),
    journal: desktop.journal,
  }),
  setClock: (time: number) => desktop.clock.set(time),
  /** On the clock that measures durations. */
  passTime: (ms: number) => desktop.clock.pass(ms),
  holdTime: (isHeld: boolean) => desktop.clock.hold(isHeld),
  setAppearance: (settings: Partial<AppearanceSettings>) => desktop.appearance.set(settings),
  setDisplays: (displays: readonly DisplaySettings[]) => desktop.screens.setDisplays(displays),
  setIdleSeconds: (seconds: number | null) => desktop.power.setIdleSeconds(seconds),
  /** Another program fills the display with a film. */
  playFilm: (display: number) => desktop.films.play(display),
  endFilm: (display: number) => desktop.films.end(display),
  signalPower: (event: keyof PowerEvents) => desktop.power.signal(event),
  clickTray: (isSecondary = false) => {
    const [tray] = desktop.menus.trays;
    if (!tray) throw new Error('There is no tray icon.');
    if (isSecondary) tray.secondaryClick();
    else tray.click();
  },
  pickFromMenu: (item: ItemPath | string) => {
    if (!desktop.menus.open) throw new Error('No menu is open.');
    desktop.menus.open.pick(item);
  },
  dismissMenu: () => desktop.menus.open?.dismiss(),
  pickFromApplicationMenu: (item: ItemPath | string) => desktop.menus.pick(item),
  pressMessageBox: (button: number | string) => {
    const box = desktop.menus.messageBoxes.at(-1);
    if (!box) throw new Error('No message box is open.');
    box.press(button);
  },
  openLink: (address: string) => desktop.application.openLink(address),
  launchAgain: (args: readonly string[] = []) => desktop.application.launchAgain(args),
  activate: () => desktop.application.activate(),
  /** What the next checks for updates find. */
  offerUpdate: (offer: UpdateInfo | null) => {
    desktop.updates.offer = offer;
  },
  loadUpdate: (transferred: number, total: number) =>
    desktop.updates.signal('progress', { percent: (transferred / total) * 100, transferred, total }),
  finishUpdate: () => {
    const { offer } = desktop.updates;
    if (!offer || offer instanceof Error) throw new Error('No update is on offer.');
    desktop.updates.signal('downloaded', offer);
  },
  failUpdate: (failure: string) => desktop.updates.signal('error', new Error(failure)),
  /** A window that no part of the application made. Created hidden, it is shown once its page has drawn. */
  openWindow: (options: WindowOptions, address: string) => {
    const window = desktop.windows.create(options);
    if (!window.isVisible) window.on('ready-to-show', () => window.showInactive());
    void window.page.load(address);
    return window.id;
  },
  hideWindow: (id: number) => desktop.windows.byId(id)?.hide(),
  closeWindow: (id: number) => desktop.windows.byId(id)?.close(),
  crashPage: (window: number) => desktop.windows.byId(window)?.page.crash(),
  quit: () => desktop.application.quit(),
  /** Processor time of the main process so far, in milliseconds. */
  processorTime: () => {
    const { user, system } = process.cpuUsage();
    return (user + system) / 1000;
  },
});

export type ControlActions = ReturnType<typeof controlActions>;

export function createControl(desktop: SimulatedDesktop, secret: string) {
  const actions = controlActions(desktop);
  return async (request: IncomingMessage, response: ServerResponse): Promise<void> => {
    const name = request.url?.slice('/control/'.length) ?? '';
    const reply = (status: number, body: unknown) => {
      response.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(body));
    };
    if (!isSame(request.headers.authorization ?? '', `Bearer ${secret}`)) return reply(401, { error: 'Wrong secret.' });
    if (!Object.hasOwn(actions, name)) return reply(404, { error: `There is no action "${name}".` });
    try {
      const args = JSON.parse((await readAll(request)).toString('utf8') || '[]') as never[];
      const action: (...args: never[]) => unknown = actions[name as keyof ControlActions];
      reply(200, { result: action(...args) ?? null });
    } catch (error) {
      reply(400, { error: error instanceof Error ? error.message : String(error) });
    }
  };
}
