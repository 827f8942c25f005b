/*
 * Chooses how a side card is shown: the big time is drawn by React, any other card by its plugin
 * inside a host element. For a plugin, useSideCardPlayer runs the code and reports a status, which
 * goes to the host as a data attribute and decides whether the fallback appears. World and
 * settings pass through unchanged to whichever component draws.
 */
import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import type { DisplayWorld } from '../../worlds/displayWorld';
import { writingColor } from '../worldLook';
import { BigTimeCard } from './BigTimeCard';
import { CardFrame } from './CardFrame';
import { SideCardFallback } from './SideCardFallback';
import { bigTimeCard, type SideCard, seeds } from './sideCard';
import { useSideCardPlayer } from './useSideCardPlayer';
import './SideCardRunner.css';

interface Props {
  readonly card: SideCard;
  readonly world: DisplayWorld | null;
  readonly hour12: boolean;
  readonly scale: number;
}

/** Cards are written in Chinese and English, and take any other language for Chinese. */
const cardLocale = (language: string) => (language.startsWith('zh') ? 'zh-Hans' : 'en');

/** Ours are nothing but writing. */
const isOwn = ({ sourceId }: SideCard): boolean => seeds.some((card) => card.sourceId === sourceId);

function PluginCard({ card, world, hour12, scale }: Props) {
  const { language } = useTranslation().i18n;
  const host = useRef<HTMLDivElement>(null);
  // The card's own defaults come first, so they can't override language, digits or accent.
  const status = useSideCardPlayer(host, card, {
    ...card.defaultParams,
    locale: cardLocale(language),
    dg: world?.ownDigits ?? false,
    accent: writingColor(world),
  });
  // The host stays in the page even after a failure, with the fallback beside it: the hook needs
  // the element to start another card there.
  return (
    <>
      <CardFrame text={card.text} scale={scale}>
        <div ref={host} className="bq-side-card-host" data-status={status} data-own={isOwn(card)} />
      </CardFrame>
      {status === 'failed' && <SideCardFallback world={world} hour12={hour12} scale={scale} />}
    </>
  );
}

/** Shows one card beside the clock. */
export const SideCardRunner = (props: Props) =>
  props.card.sourceId === bigTimeCard.sourceId ? <BigTimeCard {...props} /> : <PluginCard {...props} />;
