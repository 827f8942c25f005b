// @vitest-environment happy-dom
import { act, useRef } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { TITLE_BAR_HEIGHT } from '../../../shared/windowChrome';
import { cleanUp, pass, render } from '../motion/testing/render';
import { setTitleBarHidden, useTitleBarHidden } from './titleBarHidden';
import { useAutoHideOnScroll } from './useAutoHideOnScroll';

function Page() {
  const scroller = useRef<HTMLDivElement>(null);
  useAutoHideOnScroll(scroller);
  return <div ref={scroller} />;
}

const Bar = () => <p>{useTitleBarHidden() ? 'hidden' : 'shown'}</p>;

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  cleanUp();
  setTitleBarHidden(false);
});

it('hides after 8 px down in one go, shows after 8 px up, and always at the top', () => {
  const { container: bar } = render(<Bar />);
  const page = render(<Page />);
  const scroller = page.container.firstElementChild as HTMLElement;
  const scrollTo = (offset: number) => {
    scroller.scrollTop = offset;
    act(() => void scroller.dispatchEvent(new Event('scroll')));
    pass(20);
    return bar.textContent;
  };
  const top = TITLE_BAR_HEIGHT;
  const offsets = [top, top + 5, top + 10, top + 4, top + 2, top + 1, top + 40, top, top + 40];
  expect(offsets.map(scrollTo)).toEqual([
    'shown',
    'shown',
    'hidden',
    'hidden',
    'hidden',
    'shown',
    'hidden',
    'shown',
    'hidden',
  ]);
  page.unmount();
  expect(bar.textContent).toBe('shown');
});
