/*
 * Heads the shelf with its title, the number of kept worlds, the published total and a short
 * description. Chinese and the other languages differ in layout: the total and its label share one
 * line or stand on two, and the description is either cut at its comma or given a line of its own
 * in front.
 */
import { useTranslation } from 'react-i18next';
import { MonoLabel } from '../../app/kit';
import { useIsZh } from '../../app/kit/interfaceLanguage';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { OutlinedCount } from '../OutlinedCount';
import './ShelfHeader.css';

interface Props {
  /** Kept worlds; null until the shelf has been read. */
  readonly count: number | null;
  /** Published worlds, once that is known. */
  readonly total: number | null;
}

/** Two lines, the first with its comma. */
const atComma = (text: string) => text.split(/(?<=^[^，]*，)/);

function Description() {
  const { t } = useTranslation();
  const isZh = useIsZh();
  const text = t('揭晓过、上过桌面的小世界都住在这里。');
  // The lines also serve as React keys below, so no two may be alike.
  const lines = isZh ? atComma(text) : [t('收藏的小世界都在这里'), text];
  return (
    <p className="bq-shelf-description">
      {lines.map((line) => (
        <span key={line}>{line}</span>
      ))}
    </p>
  );
}

export function ShelfHeader({ count, total }: Props) {
  const { t } = useTranslation();
  const isZh = useIsZh();
  // False while the total is unknown, which both layouts below skip; a total of 0 still reads "/
  // 0".
  const published = total !== null && `/ ${total}`;
  return (
    <header className="bq-shelf-header">
      <h1 className="bq-title">
        <ZhWrapText title>{t('我的架子')}</ZhWrapText>
      </h1>
      <OutlinedCount value={count} />
      {isZh ? (
        <MonoLabel>{[published, t('世界')].filter(Boolean).join(' · ')}</MonoLabel>
      ) : (
        <MonoLabel>
          {published}
          {published && <br />}
          {t('世界')}
        </MonoLabel>
      )}
      <Description />
    </header>
  );
}
