/*
 * Makes the window's contents shrink, darken and blur during a flight, then brings them back on a
 * timer. Meanwhile the shell is inert and key presses are swallowed. Both motions are set up at
 * the start; end() undoes everything once, whether the timer or the caller gets there first.
 */
import { motionTime } from '../../../shared/placementMotion';

const AT_REST = { transform: 'scale(1)', filter: 'brightness(1) blur(0px)', borderRadius: '0px' };
const RETREATED = { transform: 'scale(.9)', filter: 'brightness(.5) blur(1.5px)', borderRadius: '18px' };
const SPRING = 'cubic-bezier(.2, 1.2, .3, 1)';

function swallow(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}

/** The window's contents step back behind a picture that has been lifted off them, and come home by themselves. */
export function retreatShell(shell: HTMLElement, base: HTMLElement) {
  const wasInert = shell.inert;
  // Has to be read before the shell turns inert, or the focused element would be lost.
  const focused = document.activeElement;
  // Takes the focus away, too.
  shell.inert = true;
  base.classList.add('desk-placement-active');
  // Capturing on the window gets hold of a key press before the handlers further down the page.
  window.addEventListener('keydown', swallow, true);
  // The second motion has no effect during its delay, so the first one holds the shell back until
  // then.
  const motions = [
    shell.animate([AT_REST, RETREATED], {
      duration: motionTime.retreat,
      easing: 'cubic-bezier(.3, 0, .2, 1)',
      fill: 'forwards',
    }),
    shell.animate([RETREATED, AT_REST], {
      duration: motionTime.home - motionTime.return,
      delay: motionTime.return,
      easing: SPRING,
      fill: 'forwards',
    }),
  ];
  const timer = setTimeout(end, motionTime.home);
  let isAway = true;

  function end(): void {
    if (!isAway) return;
    isAway = false;
    clearTimeout(timer);
    for (const motion of motions) motion.cancel();
    window.removeEventListener('keydown', swallow, true);
    shell.inert = wasInert;
    // Comes after `inert` is restored, because nothing inside an inert shell can take the focus.
    if (focused instanceof HTMLElement && shell.contains(focused)) focused.focus({ preventScroll: true });
    base.classList.remove('desk-placement-active');
  }

  return {
    end,
    /** Home at once, from wherever it is. */
    hurry(): void {
      if (!isAway) return;
      const { transform, filter, borderRadius } = getComputedStyle(shell);
      const timing = { duration: motionTime.fade, easing: SPRING, fill: 'forwards' } as const;
      // Starts from the values computed in mid-motion, so nothing jumps. It joins `motions` so
      // that end() also cancels it and its lasting fill.
      motions.push(shell.animate([{ transform, filter, borderRadius }, AT_REST], timing));
    },
  };
}
