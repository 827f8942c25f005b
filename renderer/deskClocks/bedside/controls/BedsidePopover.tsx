/*
 * Renders a labelled dialog of a given width with an arrow after it, and reports pointer, mouse,
 * key, input and click events from inside it through one callback.
 */
import { type CSSProperties, type ReactNode, useEffect, useRef } from 'react';

interface Props {
  readonly title: string;
  readonly width: number;
  readonly onReveal: () => void;
  readonly children: ReactNode;
}

/** A panel above the entry that has opened it. */
export function BedsidePopover({ title, width, onReveal, children }: Props) {
  const dialog = useRef<HTMLDivElement>(null);
  // Runs once, on mount. The div can take focus from code because of its tabIndex of -1, and
  // preventScroll keeps the page from jumping to it.
  useEffect(() => dialog.current?.focus({ preventScroll: true }), []);
  return (
    <>
      <div className="bedside-popover-place bq-no-drag" style={{ '--panel': `${width}px` } as CSSProperties}>
        <div
          ref={dialog}
          id="bedside-popover"
          role="dialog"
          aria-label={title}
          tabIndex={-1}
          className="bedside-popover"
          onPointerDown={onReveal}
          onMouseMove={onReveal}
          onKeyDown={onReveal}
          onInput={onReveal}
          onClick={onReveal}
        >
          {children}
        </div>
      </div>
      <span className="bedside-popover-arrow" />
    </>
  );
}
