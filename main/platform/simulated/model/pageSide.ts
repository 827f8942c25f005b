import type { MessageSender, Point, ProcessGone } from '../../platform';
import type { SimulatedMessages } from './messages';
import type { SimulatedPage } from './page';

/** What a frame of a page can do towards the main process. */
export interface FrameSide {
  invoke(channel: string, ...args: readonly unknown[]): Promise<unknown>;
  sendMessage(channel: string, ...args: readonly unknown[]): void;
  sendSync(channel: string, ...args: readonly unknown[]): unknown;
}

/** A page as seen from its own side: tests act through it as the page's scripts and its user would. */
export interface PageSide extends FrameSide {
  /** A frame inside the page; "" when it is gone already. */
  frame(address: string): FrameSide;
  /** Argument lists of what the main process sent on the channel. */
  received(channel: string): readonly (readonly unknown[])[];
  failNextLoad(failure: { readonly code: number; readonly description: string }): void;
  /** False when the main process keeps the page where it is. */
  navigate(address: string): boolean;
  openWindow(address: string): void;
  /** False when the main process keeps the key from the page. */
  pressKey(key: string, isRepeat?: boolean): boolean;
  openContextMenu(at: Point): void;
  crash(details?: ProcessGone): void;
}

export function pageSide(page: SimulatedPage, messages: SimulatedMessages): PageSide {
  const sideOf = (sender: () => MessageSender): FrameSide => ({
    invoke: (channel, ...args) => messages.invoke(sender(), channel, args),
    sendMessage: (channel, ...args) => messages.post(sender(), channel, args),
    sendSync: (channel, ...args) => messages.ask(sender(), channel, args),
  });
  return {
    ...sideOf(() => ({ page, isMainFrame: true, frameAddress: page.address })),
    frame: (frameAddress) => sideOf(() => ({ page, isMainFrame: false, frameAddress })),
    received: (channel) => page.sent.filter((message) => message.channel === channel).map(({ args }) => args),
    failNextLoad: (failure) => page.failNextLoad(failure),
    navigate: (address) => page.wantsToNavigate(address),
    openWindow: (address) => page.wantsNewWindow(address),
    pressKey: (key, isRepeat) => page.pressKey(key, isRepeat),
    openContextMenu: (at) => page.openContextMenu(at),
    crash: (details) => page.crash(details),
  };
}
