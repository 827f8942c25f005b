/*
 * Describes the sleigh clock to its host: identity, default parameters, controls, and
 * `mountSleigh` as the function that starts it. The hour format is offered in the custom menu and
 * not among the controls.
 */
import type { ClockPlugin, ControlDefinition } from '../../format';
import { createCustomMenu } from '../shared/customMenu';
import { demoControl, digitalPreviewControls, hourFormatControl, modeControl } from '../shared/timeControls';
import { mountSleigh, NAME } from './mountSleigh';
import { defaultParams } from './settings';

/**
 * `timeOnly`, `mode` and `demo` are the names that `readSettings` looks up, so a rename has to be
 * made in both places.
 */
const controls: Readonly<Record<string, ControlDefinition>> = {
  timeOnly: { type: 'toggle', label: '仅显示时间' },
  mode: modeControl,
  ...digitalPreviewControls,
  demo: demoControl,
};

const plugin: ClockPlugin = {
  apiVersion: 1,
  animation: {
    id: 'claySleighDigitalClock',
    name: NAME,
    category: 'clock',
    defaultParams,
    controls,
    customMenu: createCustomMenu({ hourFormat: hourFormatControl }),
    mount: mountSleigh,
  },
};

export default plugin;
