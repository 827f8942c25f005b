/*
 * Checks which plugin declarations become controls and which value a control settles on.
 */
import { expect, it } from 'vitest';
import { resolveOwnControls, resolveValue } from './ownControls';

const toggle = { type: 'toggle', label: '发光' };
const select = (...options: unknown[]) => ({ type: 'select', label: '颜色', options });
const red = { label: '红', value: 'red' };

it('offers toggles and selects under keys of their own', () => {
  // Only `glow` and `colour` survive. The others have a reserved or blank key, a blank label,
  // another type or no usable option. In brackets `__proto__` becomes an own key instead of
  // setting the prototype.
  const controls = {
    glow: toggle,
    mode: toggle,
    demo: toggle,
    secondHandMovement: toggle,
    ['__proto__']: toggle,
    '  ': toggle,
    unnamed: { type: 'toggle', label: ' ' },
    size: { type: 'slider', label: '大小', min: 0, max: 1 },
    ground: { type: 'color', label: '底色' },
    empty: select({ label: '一', value: 1 }, { label: '', value: 'x' }, null),
    colour: select(red, { label: '也红', value: 'red' }, { label: '无', value: '' }),
    broken: null,
  };
  expect(resolveOwnControls({ controls })).toEqual([
    { key: 'glow', ...toggle },
    { key: 'colour', ...select(red, { label: '无', value: '' }) },
  ]);
});

it.each([undefined, null, [toggle], 'glow'])('finds none in %o', (controls) => {
  expect(resolveOwnControls({ controls })).toEqual([]);
});

it('takes the first value that fits', () => {
  const [glow, colour] = resolveOwnControls({
    controls: { glow: toggle, colour: select(red, { ...red, value: 'b' }) },
  });
  if (!glow || !colour) throw new Error('No controls');
  // The text 'true' is no boolean, so the search goes on to `true`; with 1 alone the toggle falls
  // back to false.
  expect([resolveValue(glow, 'true', undefined, true, false), resolveValue(glow, 1)]).toEqual([true, false]);
  // 'green' is no option, so 'b' is taken; without a fitting candidate the first option, 'red',
  // stands in.
  expect([resolveValue(colour, 'green', 'b'), resolveValue(colour, true, null)]).toEqual(['b', 'red']);
});
