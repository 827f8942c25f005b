/*
 * Declares the clock to its host as plain data: the controls, a custom menu, the default values,
 * the widget description and the function that mounts it.
 */
import type { ClockPlugin, ControlDefinition } from '../../format';
import { createCustomMenu } from '../shared/customMenu';
import { demoControl, digitalPreviewControls, hourFormatControl, modeControl } from '../shared/timeControls';
import { mountCat, NAME } from './mountCat';
import { defaultParams } from './settings';

const controls: Readonly<Record<string, ControlDefinition>> = {
  mode: modeControl,
  ...digitalPreviewControls,
  timeOnly: { type: 'toggle', label: '仅显示时间' },
  demo: demoControl,
};

/**
 * The four keys are those of customDefaults in settings.ts, and readSettings looks each up under
 * exactly that name, so rename them together.
 */
const customMenu = createCustomMenu({
  motion: { type: 'toggle', label: '装饰动效' },
  background: { type: 'toggle', label: '显示背景' },
  intro: { type: 'toggle', label: '开场动画' },
  hourFormat: hourFormatControl,
});

/**
 * The widget canvas keeps the proportions of SCENE: 720 * 124 / 172 is about 519.
 */
const plugin: ClockPlugin = {
  apiVersion: 1,
  animation: {
    id: 'pixelCupNudgeCatClock',
    name: NAME,
    category: 'clock',
    defaultParams,
    controls,
    intro: { version: 1 },
    customMenu,
    widgetPack: {
      version: 1,
      kind: 'digital',
      background: '#ffffff',
      canvas: [720, 519],
      secondGlyph: 'main',
      colonBlink: true,
      pad12: false,
      motion: { play: 'loop', fps: 12, period: 2 },
      medium: { canvas: [720, 337] },
    },
    mount: mountCat,
  },
};

export default plugin;
