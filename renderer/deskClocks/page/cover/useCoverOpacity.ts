import { useState } from 'react';
import { useImageWindowFullscreen } from '../../fullscreen/useImageWindowFullscreen';
import { readWindowPreferences } from '../../windowPreferences';

/** A picture that stands in for a clock is as faint as the clock will be. */
export function useCoverOpacity(): number {
  const isFullscreen = useImageWindowFullscreen();
  const [{ opacity }] = useState(readWindowPreferences);
  return isFullscreen ? 1 : opacity / 100;
}
