import { useLayoutEffect, useState } from 'react';
import { DeskFrame } from './DeskFrame';
import { DeskToolbar } from './DeskToolbar';
import type { DeskWindowControls } from './DeskWindowControls';
import { toolbarScale } from './toolbarScale';

/** What comes up around a clock on the desktop while the pointer is there. */
export function DeskOverlay({ desk }: { readonly desk: DeskWindowControls }) {
  const { toolbarRef, canFullscreen, hovered, clickThrough, altHeld, locked } = desk;
  const [scale, setScale] = useState(1);

  // biome-ignore lint/correctness/useExhaustiveDependencies: without full screen the toolbar has a button less
  useLayoutEffect(() => {
    const measure = () => setScale(toolbarScale(window.innerWidth, toolbarRef.current?.offsetWidth));
    measure();
    window.addEventListener('resize', measure);
    return () => window.removeEventListener('resize', measure);
  }, [toolbarRef, canFullscreen]);

  return (
    <>
      <DeskFrame visible={hovered && (!clickThrough || altHeld)} resizable={!locked} />
      <DeskToolbar desk={desk} visible={hovered} scale={scale} />
    </>
  );
}
