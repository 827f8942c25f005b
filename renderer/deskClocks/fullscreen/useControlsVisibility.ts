import { createContext, useContext } from 'react';

export interface ControlsVisibility {
  readonly controlsVisible: boolean;
  /** Shows them for a while; does nothing on the desktop. */
  readonly revealControls: () => void;
}

export const ControlsVisibilityContext = createContext<ControlsVisibility>({
  controlsVisible: false,
  revealControls: () => {},
});

/** The controls of a full screen come with the pointer and go when it rests. */
export const useControlsVisibility = (): ControlsVisibility => useContext(ControlsVisibilityContext);
