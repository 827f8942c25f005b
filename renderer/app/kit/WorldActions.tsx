import { type ReactNode, useLayoutEffect, useRef } from 'react';
import './WorldActions.css';

/** Buttons on a tile, side by side: with their words where these have room, else as icons. */
export function WorldActions({ children }: { readonly children: ReactNode }) {
  const row = useRef<HTMLDivElement>(null);
  // After each render: another language has longer words.
  useLayoutEffect(() => {
    const element = row.current;
    if (!element) return;
    const refit = () => {
      element.classList.remove('is-narrow');
      element.classList.toggle('is-narrow', element.scrollWidth > element.clientWidth);
    };
    refit();
    const sizes = new ResizeObserver(refit);
    sizes.observe(element);
    return () => sizes.disconnect();
  });
  return (
    <div ref={row} className="bq-world-actions">
      {children}
    </div>
  );
}
