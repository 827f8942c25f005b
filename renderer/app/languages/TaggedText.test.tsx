// @vitest-environment happy-dom
import { afterEach, expect, it } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import type { TextKey } from './resources';
import { TaggedText } from './TaggedText';

afterEach(cleanUp);

it('draws an element for each tag it knows, and values as they are', () => {
  const text = '{{name}}: <accent>again, {{name}}</accent> or <b>not</b>' as TextKey;
  const { container } = render(<TaggedText text={text} values={{ name: '<accent>$&' }} tags={{ accent: <em /> }} />);
  expect(container.querySelectorAll('em')).toHaveLength(1);
  expect(container.querySelector('em')?.textContent).toBe('again, <accent>$&');
  expect(container.textContent).toBe('<accent>$&: again, <accent>$& or <b>not</b>');
});
