import { platform, type Unsubscribe } from '../../platform/platform';

/**
 * Keeps Escape for the break while `follow(true)`, wherever the keyboard is: Windows and macOS may leave it with the
 * program in which somebody is typing, behind the cover. On Linux a window gets it, and the system would ask first.
 */
export function holdEscape(onPress: () => void): { follow(isCovered: boolean): void } {
  let release: Unsubscribe | null = null;
  return {
    follow(isCovered) {
      if (isCovered === (release !== null) || platform().identity.system === 'linux') return;
      release?.();
      release = isCovered ? platform().system.holdKey('Escape', onPress) : null;
    },
  };
}
