import type { TFunction } from 'i18next';
import { bigTimeCard, cardTitle, type SideCard, seeds } from '../cards/sideCard';

/** A card of ours goes by its name in the interface's language, others by one of the two that they have. */
export function cardName(card: SideCard, t: TFunction, language: string): string {
  const own = [bigTimeCard, ...seeds].find(
    ({ sourceId, name, nameEn }) => sourceId === card.sourceId && name === card.name && nameEn === card.nameEn,
  );
  return (own ? t(own.name) : cardTitle(card, language)) || card.sourceId;
}
