import type { TFunction } from 'i18next';
import type { TextKey } from '../../../app/languages/resources';
import { bigTimeCard, cardTitle, type SideCard, seeds } from '../cards/sideCard';

/** A card of ours goes by its name in the interface's language, others by one of the two that they have. */
export function cardName(card: SideCard, t: TFunction, language: string): string {
  const isOurs = [bigTimeCard, ...seeds].some(
    ({ sourceId, name, nameEn }) => sourceId === card.sourceId && name === card.name && nameEn === card.nameEn,
  );
  return (isOurs ? t(card.name as TextKey) : cardTitle(card, language)) || card.sourceId;
}
