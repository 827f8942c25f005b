/*
 * Starts the local server and joins the simulated desktop to the browser tab that shows it. Pages
 * and windows of the model reach the tab through one shared variable, which is null while no tab
 * is connected; messages from the tab come back through `hear`, and questions that hold a page
 * still come over HTTP through `settle`. A new socket takes the place of the former one. The tab
 * gets nothing until its hello has been heard.
 */
import { randomBytes } from 'node:crypto';
import { existsSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { WebSocketServer } from 'ws';
import type { SimulatedDesktop } from '../desktop';
import { surface } from '../model/eventHub';
import { decodeClone, encodeClone } from '../wire/cloneCodec';
import type { FromTab, Question } from '../wire/protocol';
import { BrowserWindows } from './browserWindows';
import { createControl } from './control';
import { drawDesktop } from './drawDesktop';
import { addressedPart, desktopOrigin, type Gate, isAdmitted } from './guard';
import { OutsidePages } from './outsidePages';
import { createRequestListener, ICON_PATH } from './requests';
import { Tab } from './tab';
import { TabPages } from './tabPages';
import { createUserInput } from './userInput';

export interface DesktopServerOptions {
  /** 0 takes a free one. Pages keep their storage only as long as the port stays the same. */
  readonly port?: number;
  /** Folder of the bundles that draw the desktop. */
  readonly bundles: string;
  /** False: the display follows the size of the browser. */
  readonly hasFixedDisplays?: boolean;
  /** Public origins, such as that of the verification page, and what answers for them on this machine. */
  readonly standIns?: Readonly<Record<string, string>>;
  /** Opens the control channel to whoever names the secret. */
  readonly controlSecret?: string;
  /** Part of the entry address; drawn anew without one. */
  readonly entrySecret?: string;
}

export interface DesktopServer {
  /** Open it in a browser to see the desktop. */
  readonly address: string;
  readonly port: number;
  close(): Promise<void>;
}

/**
 * 536,870,912 bytes; the socket library closes a connection whose message is larger.
 */
const MAX_MESSAGE_BYTES = 512 * 1024 * 1024;

/**
 * 24 random bytes make 32 characters, all of which can stand in a path or a cookie unescaped.
 */
const secret = (): string => randomBytes(24).toString('base64url');

/** Serves the desktop to one tab of a browser on this machine, and to nobody else. */
export async function serveDesktop(desktop: SimulatedDesktop, options: DesktopServerOptions): Promise<DesktopServer> {
  const server = createServer();
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    // Port 0 lets the system choose, so the real number is known only after listening and is read
    // from the server below.
    server.listen(options.port ?? 0, '127.0.0.1', resolve);
  });
  const { port } = server.address() as AddressInfo;
  const gate: Gate = { port, pass: secret() };
  const entryPath = `/enter/${options.entrySecret ?? secret()}`;
  const hasFixedDisplays = options.hasFixedDisplays ?? false;

  let tab: Tab | null = null;
  // The place in this list is the number in the icon's address. Entries are never removed, so
  // addresses already drawn stay valid: a first file gets 0, a second 1, and the first one again
  // 0.
  const icons: string[] = [];
  const iconAddress = (file: string): string | null => {
    if (!existsSync(file)) return null;
    if (!icons.includes(file)) icons.push(file);
    return `${ICON_PATH}${icons.indexOf(file)}`;
  };
  const redraw = () => tab?.redraw();
  const outside = new OutsidePages(port, desktop, options.standIns);
  // Looks the tab up at each message, so one TabPages serves all tabs that come and go; without a
  // tab the message is dropped.
  const pages = new TabPages(desktop, gate, outside, (message) => tab?.send(message));
  const browsers = new BrowserWindows(desktop, outside, redraw);
  const act = createUserInput(desktop, browsers, hasFixedDisplays);
  const draw = () => drawDesktop(desktop, { iconAddress, browserSource: (id) => browsers.sourceOf(id) });
  desktop.showPagesWith(pages);
  desktop.onChange(redraw);
  desktop.onEnd(() => tab?.close('ended'));

  const senderOf = (id: number) => {
    const page = pages.pageById(id);
    return page && { page, isMainFrame: true, frameAddress: page.address };
  };

  // Messages without a page are user input or the hello. The others need a page that is still
  // shown and are dropped otherwise.
  function hear(message: FromTab): void {
    if (!('page' in message)) {
      act(message);
      if (message.kind !== 'hello') return;
      // Must come before tabOpened: a tab that isn't open discards what it's sent, and the load
      // orders would be lost.
      tab?.open();
      pages.tabOpened();
      return;
    }
    const sender = senderOf(message.page);
    if (!sender) return;
    if (message.kind === 'post') {
      desktop.messages.post(sender, message.channel, decodeClone(message.args) as unknown[]);
    } else if (message.kind === 'call') {
      const { page, call, channel, args } = message;
      const reply = (answer: { readonly value: Uint8Array } | { readonly failure: string }) =>
        tab?.send({ kind: 'answer', page, call, ...answer });
      // A rejected call also gets its answer, with the error's text alone, so the page's call
      // doesn't stay pending.
      desktop.messages.invoke(sender, channel, decodeClone(args) as unknown[]).then(
        (value) => reply({ value: encodeClone(value) }),
        (error: Error) => reply({ failure: error.message }),
      );
    } else pages.hear(message.page, message);
  }

  /** The page stands still until this returns: nothing here may wait for a page. */
  function settle(question: Question): unknown {
    const sender = senderOf(question.page);
    if (!sender) return undefined;
    if (question.kind === 'key') return sender.page.pressKey(question.key, question.isRepeat);
    return desktop.messages.ask(sender, question.channel, decodeClone(question.args) as unknown[]);
  }

  server.on(
    'request',
    createRequestListener({
      desktop,
      gate,
      entryPath,
      bundles: options.bundles,
      outside,
      control: options.controlSecret === undefined ? null : createControl(desktop, options.controlSecret),
      iconFile: (number) => icons[number],
      bridgeScript: (page) => pages.pageById(page)?.bridgeScript,
      settle: async ({ question, after }) => {
        // The question comes over HTTP and can overtake messages sent earlier over the socket.
        // With `after` at 7, it waits until seven have been heard, or until the tab's patience
        // runs out.
        await tab?.hasHeard(after);
        return settle(question);
      },
    }),
  );

  const sockets = new WebSocketServer({ noServer: true, maxPayload: MAX_MESSAGE_BYTES });
  server.on('upgrade', (request, socket, head) => {
    const { url, headers } = request;
    const isOurs = url === '/socket' && addressedPart(gate, headers.host) === '';
    if (!isOurs || !isAdmitted(gate, headers, { isSocket: true })) {
      socket.end('HTTP/1.1 403 Forbidden\r\n\r\n');
      return;
    }
    sockets.handleUpgrade(request, socket, head, (connection) => {
      // Closing this way takes off the old connection's close listener, so its own clean-up won't
      // run; tabClosed has to be called here.
      tab?.close('replaced');
      pages.tabClosed();
      // An error must not leave the socket's listener: the tab counts a message only after this
      // returns, and questions wait for that count.
      const hearSafely = (message: FromTab) => {
        try {
          hear(message);
        } catch (error) {
          surface(error);
        }
      };
      const opened = new Tab(connection, draw, hearSafely, () => {
        // Only the current connection may clear the variable; a late close of an older one would
        // cut off its successor.
        if (tab !== opened) return;
        tab = null;
        pages.tabClosed();
      });
      tab = opened;
    });
  });

  return {
    address: `${desktopOrigin(gate)}${entryPath}`,
    port,
    async close() {
      tab?.close('ended');
      tab = null;
      sockets.close();
      // server.close waits for open connections to end, so they are cut first.
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
