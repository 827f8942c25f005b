import { type ReactNode, useState } from 'react';
import { ActiveClockContext, createActiveClockStore } from '../worlds/activeClock';

interface Props {
  readonly isFullscreen: boolean;
  readonly children: ReactNode;
}

/** Around the stage of a clock window. */
export function FullscreenControlsProvider({ children }: Props) {
  const [store] = useState(createActiveClockStore);
  return <ActiveClockContext value={store}>{children}</ActiveClockContext>;
}
