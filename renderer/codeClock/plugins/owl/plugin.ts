/*
 * Describes the owl clock to its host: the starting values, the controls that change them and the
 * function that mounts it. The keys of the controls are those of `defaultParams`, and the keys of
 * the custom menu those of its `customParams`; `readSettings` reads both, so a renamed key must
 * change in all these places.
 */
import type { ClockPlugin, ControlDefinition } from '../../format';
import { createCustomMenu } from '../shared/customMenu';
import { modeControl, secondHandControl } from '../shared/timeControls';
import { EDGE, PIVOT, palette } from './design';
import { mountOwl, NAME } from './mountOwl';
import { defaultParams } from './settings';

/**
 * The hour runs from 1 to 12, and `readSettings` turns 12 into 0.
 */
const controls: Readonly<Record<string, ControlDefinition>> = {
  handsAndMarksOnly: { type: 'toggle', label: '仅显示指针和刻度' },
  mode: modeControl,
  secondHandMovement: secondHandControl,
  previewHour: { type: 'slider', label: '预览小时', min: 1, max: 12, step: 1 },
  previewMinute: { type: 'slider', label: '预览分钟', min: 0, max: 59, step: 1 },
  previewSecond: { type: 'slider', label: '预览秒数', min: 0, max: 59, step: 1 },
};

const plugin: ClockPlugin = {
  apiVersion: 1,
  animation: {
    id: 'bookOwlClock',
    name: NAME,
    category: 'custom',
    defaultParams,
    controls,
    customMenu: createCustomMenu({
      motion: { type: 'toggle', label: '挂件摆动与角色动作' },
      showSecondHand: { type: 'toggle', label: '显示秒针' },
    }),
    widgetPack: {
      version: 1,
      kind: 'analog',
      pivot: [PIVOT.x / EDGE, PIVOT.y / EDGE],
      background: palette.cream,
    },
    mount: mountOwl,
  },
};

export default plugin;
