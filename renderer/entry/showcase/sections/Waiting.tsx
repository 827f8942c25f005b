/*
 * Shows the crowns and orbits at several sizes, then two loading layers around the same six tiles.
 * One flag drives both layers, so the button switches the grid and the flow layout together. The
 * indicators above them do not read the flag.
 */
import { useState } from 'react';
import { Button, ChapterBlock, Crown, LoadingCrown } from '../../../app/kit';
import { LoadingLayer } from '../../../app/kit/LoadingLayer';
import { LoadingOrbit } from '../../../app/kit/LoadingOrbit';
import type { Tone } from '../../../app/kit/tone';
import { useShowcaseText } from '../useShowcaseText';

/**
 * Two tones occur twice, so the tone cannot serve as a key; the list never changes order, so the
 * index can.
 */
const TONES: readonly Tone[] = ['acc', 'ink', 'sun', 'cob', 'ink', 'acc'];

export function Waiting() {
  const t = useShowcaseText();
  const [loading, setLoading] = useState(true);
  // The same elements are placed in both layers, and React mounts a separate set of tiles for each
  // place.
  const content = TONES.map((tone, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a fixed list
    <ChapterBlock key={index} tone={tone} />
  ));
  return (
    <div className="bq-showcase-stack">
      <div className="bq-showcase-row">
        <Crown size={22} />
        <Crown />
        <Crown size={64} />
        <Crown size={120} />
        <LoadingOrbit size="sm" />
        <LoadingOrbit size="md" />
        <LoadingOrbit />
        <LoadingOrbit decorative />
      </div>
      <LoadingCrown cards={4} />
      <Button size="sm" variant="outline" onClick={() => setLoading(!loading)}>
        {t('换一换')}
      </Button>
      <LoadingLayer loading={loading} layout="grid">
        <div className="bq-showcase-six">{content}</div>
      </LoadingLayer>
      <div className="bq-showcase-flow">
        <LoadingLayer loading={loading} layout="flow">
          <div className="bq-showcase-six">{content}</div>
        </LoadingLayer>
      </div>
    </div>
  );
}
