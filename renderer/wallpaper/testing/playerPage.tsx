import { createElement, useState } from 'react';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { FullscreenDynamicBackground, type FullscreenDynamicBackgroundProps } from '../FullscreenDynamicBackground';
import type { LoadedDynamicBackground } from '../loadedBackground';
import { createSolidBackground, getBuiltinBackgroundSource } from '../solidBackgrounds';

/** What the player and its backgrounds have said, in turn. */
const log: string[] = [];
let show: (props: FullscreenDynamicBackgroundProps) => void = () => {};

function Player() {
  const [props, setProps] = useState<FullscreenDynamicBackgroundProps>({ loaded: null });
  show = setProps;
  return createElement(FullscreenDynamicBackground, props);
}

const onReadyChange = (isReady: boolean) => log.push(isReady ? 'ready' : 'not ready');
let shown: LoadedDynamicBackground | null = null;
const onShownChange = (next: LoadedDynamicBackground | null) => {
  shown = next;
};
const onFailure = (message: string) => log.push(`failed ${message}`);

const script = (id: string, source: string, defaultParams = {}): LoadedDynamicBackground => ({
  item: { ...createSolidBackground('#000000', '纯黑'), animationId: id, file: { path: '' }, defaultParams },
  resourceType: 'script',
  source,
});

const video = (id: string, url: string): LoadedDynamicBackground => ({
  item: { ...createSolidBackground('#000000', '纯黑'), animationId: id, file: { path: '' }, resourceType: 'video' },
  resourceType: 'video',
  url,
});

function solid(color: string): LoadedDynamicBackground {
  const item = createSolidBackground(color, '自定义颜色');
  return { item, resourceType: 'script', source: getBuiltinBackgroundSource(item) ?? '' };
}

const offered = {
  log,
  script,
  video,
  solid,
  play: (loaded: LoadedDynamicBackground | null, caps = {}) =>
    show({ loaded, onReadyChange, onShownChange, onFailure, ...caps }),
  /** The background that can be seen. */
  shown: () => shown?.item.animationId,
  async until(entry: string, count = 1) {
    while (log.filter((line) => line === entry).length < count) await new Promise((resolve) => setTimeout(resolve, 5));
  },
};
export type PlayerLab = typeof offered;
Object.assign(window, { player: offered });
addEventListener('message', ({ data }) => {
  if (data?.said) log.push(data.said);
});
const place = document.createElement('div');
place.style.cssText = 'position: fixed; inset: 0; background: #123456';
document.body.append(place);
flushSync(() => createRoot(place).render(createElement(Player)));
