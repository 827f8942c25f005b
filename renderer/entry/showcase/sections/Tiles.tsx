/*
 * Turns a fixed list into numbered tiles, each with the same label and a title of its own.
 */
import { AntonNumber, ChapterBlock, MonoLabel } from '../../../app/kit';
import { RichText } from '../../../app/kit/RichText';
import { useShowcaseText } from '../useShowcaseText';

/**
 * The tone is also the React key, so it must not repeat. Titles are text keys, and their literal
 * types let the translator accept them.
 */
const TILES = [
  { tone: 'acc', title: '<em>节日</em>快到了' },
  { tone: 'ink', title: '木头和<em>黄铜</em>' },
  { tone: 'sun', title: '在家的<em>下午</em>' },
  { tone: 'cob', title: '<em>全球</em>精选' },
] as const;

export function Tiles() {
  const t = useShowcaseText();
  return (
    <div className="bq-showcase-tiles">
      {TILES.map(({ tone, title }, index) => (
        <ChapterBlock key={tone} tone={tone}>
          <AntonNumber value={index + 1} digits={2} outline />
          <MonoLabel>{t('类别 · 24 个世界')}</MonoLabel>
          <h3 className="bq-title">
            <RichText segment>{t(title)}</RichText>
          </h3>
        </ChapterBlock>
      ))}
    </div>
  );
}
