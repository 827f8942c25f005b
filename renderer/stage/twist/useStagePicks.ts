import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { StagePicks } from '../../app/api/endpoints';
import { useRetries } from '../../app/http/useRetries';
import { loadStagePicks } from './dayContent';

/** Null until the first ones are there; they stay until others have come. */
export function useStagePicks(): StagePicks | null {
  const { language } = useTranslation().i18n;
  const [picks, setPicks] = useState<StagePicks | null>(null);
  const retries = useRetries(picks === null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: every retry reads again
  useEffect(() => {
    let isCurrent = true;
    loadStagePicks(language).then(
      (loaded) => isCurrent && setPicks(loaded),
      // The stage stands without decoration, too.
      () => {},
    );
    return () => {
      isCurrent = false;
    };
  }, [language, retries]);
  return picks;
}
