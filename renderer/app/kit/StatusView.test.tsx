// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, expect, test, vi } from 'vitest';
import { cleanUp, render } from '../motion/testing/render';
import { StatusView } from './StatusView';

afterEach(cleanUp);

test.each([
  { kind: 'empty', title: undefined, heading: '这里还空着', role: null, word: undefined },
  { kind: 'offline', title: undefined, heading: '连不上网络', role: 'alert', word: 'OFFLINE' },
  { kind: 'offline', title: '', heading: undefined, role: 'alert', word: 'OFFLINE' },
  { kind: 'error', title: 'Oh', heading: 'Oh', role: 'alert', word: 'ERROR' },
] as const)('$kind with the title $title', ({ kind, title, heading, role, word }) => {
  const { container } = render(<StatusView kind={kind} title={title} />);
  expect(container.querySelector('h2')?.textContent).toBe(heading);
  expect(container.querySelector('section')?.getAttribute('role')).toBe(role);
  expect(container.querySelector('.bq-status-word')?.textContent).toBe(word);
  expect(container.querySelector('button')).toBeNull();
});

test('offers what the page can do, in this order', () => {
  const onRetry = vi.fn();
  const onShelf = vi.fn();
  const { container } = render(
    <StatusView kind="offline" onRetry={onRetry} onShelf={onShelf} actions={<button type="button">more</button>} />,
  );
  const buttons = [...container.querySelectorAll('button')];
  expect(buttons.map((button) => button.textContent)).toEqual(['重试', '看看架子上的', 'more']);
  act(() => buttons[0]?.click());
  expect(onRetry).toHaveBeenCalledOnce();
  expect(onShelf).not.toHaveBeenCalled();
});
