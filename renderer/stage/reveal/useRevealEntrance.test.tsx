// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { RevealTransitionContext } from '../../app/contexts/RevealTransitionContext';
import { cleanUp, render } from '../../app/motion/testing/render';
import { useRevealEntrance } from './useRevealEntrance';

/**
 * Filled by play. The hook writes its onfinish on these objects, so a test ends an animation by
 * calling it.
 */
const played: { onfinish?: (() => void) | null; cancel: () => void }[] = [];
const covered = vi.fn();

beforeEach(() => {
  played.length = 0;
  covered.mockClear();
});
afterEach(cleanUp);

function Page({ animate }: { readonly animate?: () => unknown }) {
  const { layer } = useRevealEntrance({ x: 10, y: 10 });
  // React attaches this ref before the layout effect of Page runs, so the hook already finds the
  // given animate on the element. Without an argument it is undefined.
  const attach = (element: HTMLDivElement | null) => {
    if (element) Object.assign(element, { animate });
    layer.current = element;
  };
  return <div ref={attach} />;
}

const open = (animate?: () => unknown) =>
  render(
    <RevealTransitionContext value={covered}>
      <Page animate={animate} />
    </RevealTransitionContext>,
  );

const play = () => {
  const animation = { cancel: vi.fn() };
  played.push(animation);
  return animation;
};

// Each render passes a new point object and a new ref callback, and still there may be one burst
// only.
it('bursts once, and lets the stage go when it is covered', () => {
  const { rerender } = open(play);
  rerender(
    <RevealTransitionContext value={covered}>
      <Page animate={play} />
    </RevealTransitionContext>,
  );
  expect(played).toHaveLength(1);
  expect(covered).not.toHaveBeenCalled();
  played[0]?.onfinish?.();
  expect(covered).toHaveBeenCalledTimes(1);
});

it('says nothing any more once it is left', () => {
  open(play).unmount();
  expect(played[0]?.cancel).toHaveBeenCalled();
  // Null and not undefined: the clean-up must have taken the handler away, not merely never set
  // it.
  expect(played[0]?.onfinish).toBeNull();
});

// No animation means no finish to wait for, so the report has to come during the render.
it('covers the stage at once where nothing can be animated', () => {
  open();
  expect(covered).toHaveBeenCalledTimes(1);
});
