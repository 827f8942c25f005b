// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeAll, expect, it, vi } from 'vitest';
import { cleanUp, pass, render, renderHook } from '../../app/motion/testing/render';
import { speakInKeys } from '../../app/testing/desktop';
import { background } from '../testing/background';
import { formatSliderValue } from './formatSliderValue';
import { TuningControl } from './TuningControl';
import { TuningSection } from './TuningSection';
import { toHexColor } from './toHexColor';
import { PREVIEW_SETTLE_MS, useWallpaperTuning } from './useWallpaperTuning';
import { wallpaperControlsOf } from './wallpaperControlsOf';

beforeAll(speakInKeys);
afterEach(cleanUp);

const slider = { type: 'slider', min: 0, max: 1 };

it.each<[string, object, unknown, object | undefined]>([
  ['a slider without steps', slider, 0, { type: 'slider', min: 0, max: 1, step: 0.01 }],
  ['a slider with a step of its own', { ...slider, step: 0.5 }, 0, { step: 0.5 }],
  ['a slider that steps backwards', { ...slider, step: -1 }, 0, { step: 0.01 }],
  ['a slider without room', { ...slider, max: 0 }, 0, undefined],
  ['a slider between texts', { ...slider, max: '1' }, 0, undefined],
  ['a colour by name', { type: 'color' }, 'red', { type: 'color' }],
  ['a colour that starts as a number', { type: 'color' }, 7, undefined],
  ['colours', { type: 'colorArray', label: '' }, ['#fff'], { type: 'colorArray', label: 'key' }],
  ['colours with a number among them', { type: 'colorArray' }, ['#fff', 1], undefined],
  ['no colours', { type: 'colorArray' }, [], undefined],
  ['a switch without a start', { type: 'toggle', label: '闪烁' }, undefined, { type: 'toggle', label: '闪烁' }],
  [
    'a choice',
    { type: 'select', options: [null, { value: 1 }, { value: 'a' }, { value: 'b', label: '' }] },
    'a',
    {
      options: [
        { value: 'a', label: 'a' },
        { value: 'b', label: '' },
      ],
    },
  ],
  ['a choice of nothing', { type: 'select', options: [{ value: 1 }] }, 1, undefined],
  ['something else', { type: 'knob' }, 1, undefined],
])('makes a control of %s, or leaves it out', (_name, entry, start, control) => {
  const [made] = wallpaperControlsOf(background('a', { controls: { key: entry }, defaultParams: { key: start } }));
  if (control) expect(made).toMatchObject(control);
  else expect(made).toBeUndefined();
});

it('offers a dozen of those that make sense, and none for a video', () => {
  const controls = Object.fromEntries(Array.from({ length: 16 }, (_, n) => [`c${n}`, n < 3 ? null : slider]));
  const keys = (item: ReturnType<typeof background>) => wallpaperControlsOf(item).map(({ key }) => key);
  expect(keys(background('a', { controls }))).toEqual(Array.from({ length: 12 }, (_, n) => `c${n + 3}`));
  expect(keys(background('a', { controls, resourceType: 'video' }))).toEqual([]);
  expect(keys(background('a', { controls: [slider] }))).toEqual([]);
});

it.each([
  ['#F0a', '#ff00aa'],
  ['#A1B2C3', '#a1b2c3'],
  ['#a1b2c3ff', '#000000'],
  [' #fff', '#000000'],
  ['red', '#000000'],
  [7, '#000000'],
])('shows the colour %o as %s', (value, color) => {
  expect(toHexColor(value)).toBe(color);
});

it.each([
  [0.125, 0.01, '0.13'],
  [2.5, 1, '3'],
  [0.5, (1 - 0.1) / 100, '0.500'],
  [0.5, 1e-7, '0.500'],
  [144, 3.6, '144.0'],
])('writes %d in steps of %d as %s', (value, step, text) => {
  expect(formatSliderValue(value, step)).toBe(text);
});

it('gives the preview what has come to rest, and whoever applies it the latest', () => {
  vi.useFakeTimers();
  const item = background('a', { defaultParams: { speed: 1, hue: 2 } });
  const { result } = renderHook(useWallpaperTuning, item);
  pass(PREVIEW_SETTLE_MS);
  expect(result.current.previewItem).toBe(item);
  act(() => result.current.set('speed', 2));
  pass(PREVIEW_SETTLE_MS - 50);
  act(() => result.current.set('speed', 3));
  pass(PREVIEW_SETTLE_MS - 50);
  expect(result.current.previewItem).toBe(item);
  const { tunedItem } = result.current;
  expect(tunedItem.defaultParams).toEqual({ speed: 3, hue: 2 });
  pass(50);
  expect(result.current.previewItem).toBe(tunedItem);
  act(() => result.current.reset());
  expect([result.current.changed, result.current.tunedItem]).toEqual([false, item]);
});

it('starts from the values with which a background plays already', () => {
  // The switch has no default.
  const item = background('a', {
    defaultParams: { speed: 1, colors: ['#fff'] },
    controls: { rain: { type: 'toggle' } },
  });
  const applied = { speed: 2, colors: ['#fff'], rain: true, gone: 1 };
  const { result } = renderHook(() => useWallpaperTuning(item, applied));
  expect(result.current.previewItem.defaultParams).toEqual({ speed: 2, colors: ['#fff'], rain: true });
  act(() => result.current.reset());
  expect(result.current.tunedItem).toBe(item);
  // Whatever plays as the server sent it has nothing to reset.
  const untouched = renderHook(() => useWallpaperTuning(item, { speed: 1, colors: ['#fff'] }));
  expect(untouched.result.current.changed).toBe(false);
});

it('changes one colour of several, and says which', () => {
  const onChange = vi.fn();
  const control = { key: 'colors', type: 'colorArray', label: '调色板' } as const;
  const colors = ['#111111', 'red', '#333333'];
  const { container } = render(<TuningControl control={control} value={colors} disabled={false} onChange={onChange} />);
  const second = container.querySelector<HTMLInputElement>('[aria-label="调色板 2"]');
  act(() => {
    // As a person does it: React has to see a change.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(second, '#abcdef');
    second?.dispatchEvent(new Event('input', { bubbles: true }));
  });
  expect(onChange).toHaveBeenCalledWith(['#111111', '#abcdef', '#333333']);
});

const switchable = background('a', { controls: { fast: { type: 'toggle' } }, defaultParams: { fast: false } });
const Tuned = () => <TuningSection tuning={useWallpaperTuning(switchable, { fast: true })} disabled={false} />;

it('leaves the keyboard among the controls when everything is reset', () => {
  const { container } = render(<Tuned />);
  const reset = container.querySelector<HTMLButtonElement>('.bq-tuning-reset');
  reset?.focus();
  act(() => reset?.click());
  expect(reset?.disabled).toBe(true);
  expect(document.activeElement).toBe(container.querySelector('[role="switch"]'));
});
