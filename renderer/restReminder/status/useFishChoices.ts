import { useTranslation } from 'react-i18next';
import { flyStyles } from '../../../shared/restReminder/flyStyles';
import { useCatalog } from './CatalogProvider';

export interface FishChoice {
  readonly id: string;
  readonly label: string;
}

export function useFishChoices(): readonly FishChoice[] {
  const { t, i18n } = useTranslation();
  const catalog = useCatalog();
  if (!catalog) return flyStyles.map(({ id, label }) => ({ id, label: t(label) }));
  return catalog.fish.map(({ sourceId, labels, name }) => {
    const known = flyStyles.find(({ id }) => id === sourceId);
    return { id: sourceId, label: labels[i18n.language] || (known ? t(known.label) : name) };
  });
}
