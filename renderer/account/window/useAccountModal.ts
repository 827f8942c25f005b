import { type AnimationEvent, useCallback, useRef, useState } from 'react';
import { type PresencePhase, usePresence } from '../../app/motion/usePresence';

const MODAL_MS = 180;

export type AccountModalKind = 'sign-out' | 'feedback' | 'delete';

export interface AccountModal {
  /** The one on the page, also while it is on its way out. */
  readonly kind: AccountModalKind | null;
  readonly phase: PresencePhase;
  readonly onAnimationEnd: (event: AnimationEvent) => void;
  readonly open: (kind: AccountModalKind) => void;
  readonly close: () => void;
  /** Closes, and acts when the modal has left; one action at most waits for that. */
  readonly closeThen: (action: () => void) => void;
}

export function useAccountModal(): AccountModal {
  const [kind, setKind] = useState<AccountModalKind | null>(null);
  const [isOpen, setIsOpen] = useState(false);
  const afterClose = useRef<(() => void) | null>(null);
  const { phase, onAnimationEnd } = usePresence(isOpen, MODAL_MS, () => {
    setKind(null);
    const action = afterClose.current;
    afterClose.current = null;
    action?.();
  });
  const close = useCallback(() => setIsOpen(false), []);
  return {
    kind,
    phase,
    onAnimationEnd,
    open: (next) => {
      setKind(next);
      setIsOpen(true);
    },
    close,
    closeThen: (action) => {
      if (afterClose.current) return;
      afterClose.current = action;
      close();
    },
  };
}
