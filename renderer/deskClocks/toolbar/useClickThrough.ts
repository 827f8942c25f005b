import { type RefObject, useCallback, useEffect, useRef } from 'react';
import type { Rect } from '../../../shared/channels';
import { justRect } from '../../../shared/rectangles';
import { useLatest } from '../../app/motion/useLatest';
import { clickThroughRects, type PointerSituation } from './clickThroughRects';
import { hearsPassingMoves } from './hearsPassingMoves';
import { useToolbarEdge } from './toolbarEdge';
import { useAltHeld } from './useAltHeld';
import { useIsCalled } from './useIsCalled';

/** A window that is being resized takes every click anyway. */
const RESIZE_SETTLES_MS = 100;

interface Options extends Pick<PointerSituation, 'clickThrough' | 'decorWorld'> {
  /** For the world on show, on the desktop. */
  readonly enabled: boolean;
  readonly hovered: boolean;
  /** A dialog over the clock takes every click, whatever the clock lets through. */
  readonly hasDialog?: boolean;
  readonly toolbarRef: RefObject<HTMLElement | null>;
}

const withParents = (element: HTMLElement | null): HTMLElement[] =>
  element ? [element, ...withParents(element.parentElement)] : [];

function controlRects(toolbar: HTMLElement | null, withHandles: boolean): Rect[] {
  // A clock that still hides behind its cover hides its toolbar, too.
  if (!toolbar || withParents(toolbar).some(({ style }) => style.opacity === '0')) return [];
  const handles = withHandles ? (toolbar.parentElement?.querySelectorAll('.bq-desk-handle') ?? []) : [];
  return [toolbar, ...handles].map((control) => justRect(control.getBoundingClientRect()));
}

/** Tells the main process where the window takes clicks. Returns whether one that lets them through gets all for now. */
export function useClickThrough(options: Options): boolean {
  const { enabled, clickThrough, hovered, hasDialog = false, toolbarRef, decorWorld } = options;
  const edge = useToolbarEdge();
  const isAltHeld = useAltHeld(enabled && (clickThrough || decorWorld !== null));
  /** The pointer brings up no toolbar then: the clock can only be called. */
  const isOutOfReach = clickThrough && !hearsPassingMoves();
  const isCalled = useIsCalled(enabled && isOutOfReach);
  const altHeld = isAltHeld || isCalled;
  const hasControls = hovered && !isOutOfReach;

  const measure = useLatest(() =>
    clickThroughRects({
      viewport: { width: window.innerWidth, height: window.innerHeight },
      edge,
      controls: hasControls ? controlRects(toolbarRef.current, decorWorld !== null && !clickThrough) : [],
      clickThrough,
      altHeld: altHeld || hasDialog,
      decorWorld,
    }),
  );
  const sent = useRef('null');
  const send = useCallback((rects: Rect[] | null) => {
    const text = JSON.stringify(rects);
    if (text === sent.current) return;
    sent.current = text;
    globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-update-interactive-rects', rects);
  }, []);

  // With every render: each may show, hide or move a control.
  useEffect(() => {
    if (enabled) send(measure.current());
  });

  useEffect(() => {
    if (!enabled) return;
    let settling: ReturnType<typeof setTimeout>;
    const resize = () => {
      clearTimeout(settling);
      settling = setTimeout(() => send(measure.current()), RESIZE_SETTLES_MS);
    };
    window.addEventListener('resize', resize);
    return () => {
      window.removeEventListener('resize', resize);
      clearTimeout(settling);
      send(null);
    };
  }, [enabled, measure, send]);

  useEffect(() => {
    if (!enabled || !hasControls) return;
    const watch = new MutationObserver(() => send(measure.current()));
    for (const element of withParents(toolbarRef.current)) watch.observe(element, { attributeFilter: ['style'] });
    return () => watch.disconnect();
  }, [enabled, hasControls, toolbarRef, measure, send]);
  return altHeld;
}
