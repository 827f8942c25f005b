import { useTranslation } from 'react-i18next';
import type { ReminderAnimation } from '../../../shared/channels';
import { bundledAnimations, bundledNames } from '../../../shared/restReminder/animations';
import { useCatalog } from './CatalogProvider';

export interface AnimationChoices {
  readonly animations: readonly ReminderAnimation[];
  readonly scenes: readonly ReminderAnimation[];
  /** What users call the animation with this key. */
  readonly name: (key: string) => string;
}

const isBundled = (key: string): key is keyof typeof bundledNames => Object.hasOwn(bundledNames, key);

export function useAnimationChoices(): AnimationChoices {
  const { t, i18n } = useTranslation();
  const animations = useCatalog()?.animations ?? bundledAnimations;

  function name(key: string): string {
    if (key === 'random') return t('随机');
    const animation = animations.find((offered) => offered.key === key);
    const label = animation?.labels[i18n.language];
    if (label) return label;
    return isBundled(key) ? t(bundledNames[key]) : animation?.name || key;
  }

  return { animations, scenes: animations.filter(({ type }) => type === 'scene'), name };
}
