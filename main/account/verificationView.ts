import { join } from 'node:path';
import {
  type DesktopWindow,
  type EmbeddedView,
  platform,
  type Rectangle,
  type Unsubscribe,
} from '../platform/platform';
import { buildVerificationUrl, isTrustedVerificationPage } from './verificationPage';

/** The window's own page keeps so much at the top, with the button that ends the check. */
const HEADER_HEIGHT = 56;
/** The web engine's code for a load that was called off. */
const ABORTED = -3;

function boundsIn(window: DesktopWindow): Rectangle {
  const { width, height } = window.getContentBounds();
  return { x: 0, y: HEADER_HEIGHT, width, height: Math.max(1, height - HEADER_HEIGHT) };
}

/** A hidden view for the hosted page, which can neither leave nor open anything. */
export function createVerificationView(
  window: DesktopWindow,
  flowId: string,
  onFailure: (error: Error) => void,
): EmbeddedView {
  const view = window.attachView({
    bridgeScript: join(platform().folders.mainCode, 'verificationBridge.js'),
    storage: `email-verification-${flowId}`,
    backgroundColor: '#00000000',
    bounds: boundsIn(window),
  });
  const { page } = view;
  view.setVisible(false);
  page.on('will-navigate', (event, address) => {
    if (!isTrustedVerificationPage(address)) event.preventDefault();
  });
  page.on('load-failed', ({ isMainFrame, code, description }) => {
    if (isMainFrame && code !== ABORTED) onFailure(new Error(`验证页面加载失败：${description}`));
  });
  const onGone = () => onFailure(new Error('安全验证页面意外关闭'));
  page.on('gone', onGone);
  page.on('destroyed', onGone);
  return view;
}

/** Calls once the page that the window shows now is gone: closed, crashed or replaced by another document. */
export function onPageLost(window: DesktopWindow, tell: () => void): Unsubscribe {
  const stops = [window.on('closed', tell), window.page.on('navigation-started', tell), window.page.on('gone', tell)];
  return () => {
    for (const stop of stops) stop();
  };
}

export interface ViewBinding {
  readonly resize: () => void;
  readonly unbind: Unsubscribe;
}

/** Keeps the view as large as its window, and tells when the window's page is gone. */
export function bindVerificationView(window: DesktopWindow, view: EmbeddedView, onGone: () => void): ViewBinding {
  const resize = () => view.setBounds(boundsIn(window));
  const stopResizing = window.on('resize', resize);
  const stopWatching = onPageLost(window, onGone);
  resize();
  return {
    resize,
    unbind: () => {
      stopResizing();
      stopWatching();
    },
  };
}

/** False: the run has ended while the page was loading. */
export async function revealVerificationView(
  window: DesktopWindow,
  view: EmbeddedView,
  flowId: string,
  isCurrent: () => boolean,
): Promise<boolean> {
  await view.page.load(buildVerificationUrl(flowId));
  if (window.isDestroyed || !isCurrent()) return false;
  view.setVisible(true);
  return true;
}
