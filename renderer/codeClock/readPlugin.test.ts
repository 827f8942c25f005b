import { describe, expect, it } from 'vitest';
import type { ClockAnimation } from './format';
import { initialValues, manifestOf, readAnimation, traitsOf } from './readPlugin';

const mount = () => ({ dispose() {} });
const draw = () => {};
const animation = (fields: object): ClockAnimation => ({ id: 'test', ...fields });

describe('readAnimation', () => {
  it.each([
    ['nothing', undefined],
    ['another version', { apiVersion: 2, animation: { id: 'a', mount } }],
    ['no version', { animation: { id: 'a', mount } }],
    ['a numeric id', { apiVersion: 1, animation: { id: 7, mount } }],
    ['neither mount nor draw', { apiVersion: 1, animation: { id: 'a', mount: true } }],
    ['no animation', { apiVersion: 1, animation: null }],
  ])('refuses %s', (_, exported) => {
    expect(() => readAnimation(exported)).toThrow('请选择 animation-template 导出的 API v1 插件');
  });

  it('accepts a plugin that only draws', () => {
    expect(readAnimation({ apiVersion: 1, animation: { id: 'a', draw } }).id).toBe('a');
  });
});

describe('traitsOf', () => {
  it.each([
    [{ version: 1, fps: 1 }, 1],
    [{ version: 1, fps: 60 }, 60],
    [{ version: 1, fps: 0.5 }, 0],
    [{ version: 1, fps: 61 }, 0],
    [{ version: 1, fps: '30' }, 0],
    [{ version: 2, fps: 30 }, 0],
  ])('reads the frame rate %o as %d', (frameRate, fps) => {
    expect(traitsOf(animation({ mount, frameRate })).frameRate).toBe(fps);
  });

  it('honours fill and intro only together with mount', () => {
    const declared = { fill: { version: 1 }, intro: { version: 2 } };
    expect(traitsOf(animation({ mount, draw, ...declared }))).toMatchObject({ fill: true, introVersion: 2 });
    expect(traitsOf(animation({ draw, ...declared }))).toMatchObject({ fill: false, introVersion: 0 });
    expect(traitsOf(animation({ mount, intro: { version: 3 } })).introVersion).toBe(0);
  });
});

it('lays parameters over the defaults key by key, the zone of the start on top', () => {
  const plugin = animation({ defaultParams: { mode: 'live', customParams: { a: 1, b: 2 }, timeZone: 'UTC' } });
  const params = { customParams: { a: 3 }, timeZone: 'Asia/Tokyo' };
  expect(initialValues(plugin, params, null)).toEqual({ mode: 'live', customParams: { a: 3 }, timeZone: 'Asia/Tokyo' });
  expect(initialValues(plugin, params, 'Europe/Paris').timeZone).toBe('Europe/Paris');
  expect(initialValues(animation({}), undefined, null)).toEqual({});
});

it('reports a manifest that can be posted', () => {
  const plugin = animation({ draw, name: 'Face', controls: { glow: { type: 'toggle', label: '发光', test() {} } } });
  expect(structuredClone(manifestOf(plugin, traitsOf(plugin)))).toEqual({
    id: 'test',
    name: 'Face',
    defaultParams: {},
    controls: { glow: { type: 'toggle', label: '发光' } },
    fill: false,
    intro: false,
    introVersion: null,
    frameRate: null,
  });
});
