import type { BedsidePrefs } from '../bedsidePrefs';
import { bigTimeCard, type SideCard } from '../cards/sideCard';

/** Whether a text around the clock tells the time. Plugins among the cards count the hours as their language does. */
export function writesTime({ layout, background, overlay }: BedsidePrefs, card: SideCard | null): boolean {
  switch (layout) {
    case 'l1':
      return card?.sourceId === bigTimeCard.sourceId;
    case 'l2':
      return background !== 'halo';
    case 'l3':
      return overlay === 'time';
  }
}
