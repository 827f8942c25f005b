// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { createCustomMenu } from './customMenu';

/**
 * One field of each type, in the order in which the form must show them.
 */
const menu = createCustomMenu({
  motion: { type: 'toggle', label: 'Motion' },
  speed: { type: 'slider', label: 'Speed', min: 0.5, max: 1.5, step: 0.1 },
  format: {
    type: 'select',
    label: 'Format',
    options: [
      { value: '12', label: '12 h' },
      { value: '24', label: '24 h' },
    ],
  },
  ink: { type: 'color', label: 'Ink' },
});

test('a form shows the parameters, reports one change at a time and leaves without a trace', () => {
  const onChange = vi.fn();
  const form = menu.mount(document.body, {
    params: { motion: true, speed: 1.2, format: '24', ink: '#336699' },
    onChange,
  });
  const [motion, speed, format, ink] = [...document.querySelectorAll<HTMLInputElement>('input, select')];
  expect([motion?.checked, speed?.value, format?.value, ink?.value]).toEqual([true, '1.2', '24', '#336699']);
  // Only the slider and the colour have a text beside them.
  expect([...document.querySelectorAll('output')].map(({ textContent }) => textContent)).toEqual(['1.2', '#336699']);

  motion?.click();
  // A value set by script fires no event, so the test sends the `input` event itself; the click on
  // the checkbox brings its own.
  for (const [input, value] of [
    [speed, '0.8'],
    [format, '12'],
  ] as const) {
    if (input) input.value = value;
    input?.dispatchEvent(new Event('input'));
  }
  // The slider reports a number, the select a string, and each report holds nothing but the
  // parameter that changed.
  expect(onChange.mock.calls.flat()).toEqual([{ motion: false }, { speed: 0.8 }, { format: '12' }]);

  form.update({ speed: 1 });
  // `motion` is missing from the update and so shows as off.
  expect([motion?.checked, speed?.value, document.querySelector('output')?.textContent]).toEqual([false, '1', '1']);
  form.dispose();
  expect(document.body.childElementCount).toBe(0);
});
