import { createContext } from 'react';

/** What a layer does while one layout gives way to another. */
export interface LayoutMotion {
  /** False in the layer that leaves. */
  readonly current: boolean;
  /** The new layer, while the old one is still there. */
  readonly entering: boolean;
}

export const LayoutMotionContext = createContext<LayoutMotion>({ current: true, entering: false });
