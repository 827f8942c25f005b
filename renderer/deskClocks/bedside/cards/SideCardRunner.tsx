import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { DisplayWorld } from '../../worlds/displayWorld';
import { accentOf } from '../worldLook';
import { BigTimeCard } from './BigTimeCard';
import { SideCardFallback } from './SideCardFallback';
import { bigTimeCard, type SideCard, seeds } from './sideCard';
import { useSideCardPlayer } from './useSideCardPlayer';
import './SideCardRunner.css';

interface Props {
  readonly card: SideCard;
  readonly world: DisplayWorld | null;
  readonly hour12: boolean;
}

/** Cards are written in Chinese and English. */
const cardLocale = (language: string) => (language.startsWith('zh') ? 'zh-Hans' : 'en');

/** Ours are nothing but writing. */
const isOwn = ({ sourceId }: SideCard): boolean => seeds.some((card) => card.sourceId === sourceId);

function PluginCard({ card, world, hour12 }: Props) {
  const { language } = useTranslation().i18n;
  const host = useRef<HTMLDivElement>(null);
  const status = useSideCardPlayer(host, card, {
    ...card.defaultParams,
    locale: cardLocale(language),
    dg: world?.ownDigits ?? false,
    accent: accentOf(world),
  });
  return (
    <>
      <div ref={host} className="bq-side-card-host" data-status={status} data-own={isOwn(card)} />
      {(status === 'failed' || status === 'late') && <SideCardFallback world={world} hour12={hour12} />}
    </>
  );
}

/** Shows one card in the frame around it. */
export const SideCardRunner = (props: Props) =>
  props.card.sourceId === bigTimeCard.sourceId ? <BigTimeCard {...props} /> : <PluginCard {...props} />;
