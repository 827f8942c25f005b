import { useEffect, useState } from 'react';
import { decideMainUiTheme } from './mainUiExperiment';

/** True once it is certain which home the window shows; until then there is none to get used to. */
export function useMainUiExperimentGate(enabled: boolean): boolean {
  const [isDecided, setDecided] = useState(false);
  useEffect(() => {
    if (!enabled) return;
    let isGone = false;
    void decideMainUiTheme().then((outcome) => {
      if (isGone) return;
      if (outcome === 'reload') window.location.reload();
      else setDecided(true);
    });
    return () => {
      isGone = true;
      setDecided(false);
    };
  }, [enabled]);
  return !enabled || isDecided;
}
