/*
 * Control definitions that clocks have in common, so that the same choice has the same values and
 * labels. The labels are only shown; the values are what the code compares.
 */
import type { ControlDefinition } from '../../format';

/**
 * `readSettings` of the owl clock takes any value but `live` as preview.
 */
export const modeControl: ControlDefinition = {
  type: 'select',
  label: '时间模式',
  options: [
    { value: 'live', label: '当前时间' },
    { value: 'preview', label: '指定时间' },
  ],
};

/**
 * `secondAngle` knows `mechanical` and `digital` by these names and steps once a second for the
 * rest, `quartz` included.
 */
export const secondHandControl: ControlDefinition = {
  type: 'select',
  label: '秒针走动',
  options: [
    { value: 'quartz', label: '石英 · 每秒跳动' },
    { value: 'mechanical', label: '机械 · 每秒八步' },
    { value: 'digital', label: '数字 · 平滑扫动' },
  ],
};

/** The fixed time of a digital clock, which shows all hours of the day. */
export const digitalPreviewControls: Readonly<Record<string, ControlDefinition>> = {
  previewHour: { type: 'slider', label: '预览小时', min: 0, max: 23, step: 1 },
  previewMinute: { type: 'slider', label: '预览分钟', min: 0, max: 59, step: 1 },
  previewSecond: { type: 'slider', label: '预览秒数', min: 0, max: 59, step: 1 },
};

export const demoControl: ControlDefinition = {
  type: 'select',
  label: '动画演示',
  options: [
    { value: 'off', label: '关闭' },
    { value: 'hour', label: '循环播放整点' },
  ],
};

/**
 * The values are strings, as a select reports them, so comparing them with the numbers 12 or 24
 * would fail.
 */
export const hourFormatControl: ControlDefinition = {
  type: 'select',
  label: '小时制',
  options: [
    { value: '12', label: '12 小时制' },
    { value: '24', label: '24 小时制' },
  ],
};
