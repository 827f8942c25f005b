/*
 * Lists three facts about a world as a definition list: its desktop size, whether it can lie over
 * other windows, and its place on the shelf. The size row doubles as the control that picks the
 * size, while the choice itself lives with the caller and comes back as a prop. The shelf row
 * turns into a link or plain text depending on the session.
 */
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { WorldCardRecord } from '../../../shared/channels';
import { MonoLabel } from '../../app/kit';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import type { DeskSize } from './useDeskSize';
import './DetailFacts.css';

export interface DetailFactsProps {
  readonly card: WorldCardRecord;
  readonly signedIn: boolean;
  readonly kept: boolean;
  /**
   * The size button equal to this one is drawn as pressed. A press only reports through onSize, so
   * the mark moves once the parent passes the new value.
   */
  readonly size: DeskSize;
  readonly sizes: readonly DeskSize[];
  readonly onSize: (size: DeskSize) => void;
  readonly onOpenShelf: () => void;
}

function Fact({ label, children }: { readonly label: string; readonly children: ReactNode }) {
  return (
    <div>
      <dt>
        <MonoLabel>{label}</MonoLabel>
      </dt>
      <dd>{children}</dd>
    </div>
  );
}

const FactText = ({ children }: { readonly children: string }) => <ZhWrapText clauses>{children}</ZhWrapText>;

/**
 * Plain text appears only for a signed-in user who has not kept the world. Otherwise it is a
 * button to the shelf, whose label depends on kept alone.
 */
function ShelfFact({ signedIn, kept, onOpenShelf }: Pick<DetailFactsProps, 'signedIn' | 'kept' | 'onOpenShelf'>) {
  const { t } = useTranslation();
  if (signedIn && !kept) return <FactText>{t('还没收下')}</FactText>;
  return (
    <button type="button" className="bq-detail-shelf bq-no-drag" onClick={onOpenShelf}>
      <FactText>{t(kept ? '已收下 · 跟着账号走' : '架子')}</FactText>
    </button>
  );
}

export function DetailFacts({ card, signedIn, kept, size, sizes, onSize, onOpenShelf }: DetailFactsProps) {
  const { t } = useTranslation();
  return (
    <dl className="bq-detail-facts">
      <Fact label={t('尺寸')}>
        <span className="bq-detail-sizes">
          {sizes.map((offered) => (
            <button
              key={offered}
              type="button"
              className="bq-no-drag"
              aria-pressed={offered === size}
              onClick={() => onSize(offered)}
            >
              {offered}
            </button>
          ))}
        </span>
        <FactText>{t('上桌默认，桌面上还能拖角调')}</FactText>
      </Fact>
      <Fact label={t('叠放')}>
        <FactText>{t(card.isTransparent ? '透明底，可叠在别的窗口上' : '自带底板，不和别的钟叠放')}</FactText>
      </Fact>
      <Fact label={t('架子')}>
        <ShelfFact signedIn={signedIn} kept={kept} onOpenShelf={onOpenShelf} />
      </Fact>
    </dl>
  );
}
