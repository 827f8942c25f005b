/*
 * Builds the information column of the detail page from top to bottom: meta line, title, names,
 * description, actions, facts and similar worlds. It fetches nothing; the texts and flags arrive
 * ready made, and parts without content are left out. The props of the two child panels are passed
 * through as one bundle.
 */
import { useNavigate } from 'react-router';
import type { WorldCardRecord } from '../../../shared/channels';
import type { WorldItem } from '../../app/api/worldCard';
import { MonoLabel } from '../../app/kit';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { PATHS } from '../../app/navigation/paths';
import { WorldTitle } from '../world/WorldTitle';
import { DetailActions, type DetailActionsProps } from './DetailActions';
import { DetailFacts, type DetailFactsProps } from './DetailFacts';
import { SimilarWorlds } from './SimilarWorlds';
import type { WorldCategory } from './useWorldCategory';
import './DetailInfoPanel.css';

const COLUMN = 493;

/**
 * Joins the props of both children so that the rest spread can feed them. The panel takes card out
 * for its own use, which is why it has to be handed on separately.
 */
interface Props extends DetailActionsProps, DetailFactsProps {
  readonly card: WorldCardRecord;
  readonly meta: string;
  readonly category: WorldCategory | null;
  readonly description: string | null;
  readonly similar: readonly WorldItem[];
  readonly onOpen: (world: WorldItem) => void;
}

/**
 * Either part may be missing. The caller skips the whole block when both are, so no empty row is
 * drawn.
 */
function Names({ localTitle, category }: Pick<Props, 'category'> & { readonly localTitle: string | null }) {
  const navigate = useNavigate();
  return (
    <div className="bq-detail-names">
      {localTitle && <strong>{localTitle}</strong>}
      {category && (
        <button type="button" className="bq-no-drag" onClick={() => void navigate(PATHS.category(category.id))}>
          {category.name}
        </button>
      )}
    </div>
  );
}

/** What there is to know about a world, and the buttons that bring it home. */
export function DetailInfoPanel({ card, meta, category, description, similar, onOpen, ...rest }: Props) {
  // An empty nameEn falls back to title as well, not only a null one.
  const name = card.nameEn || card.title;
  // Keeps the title from appearing twice: "Rain" with title "雨" shows both, but without an English
  // name the title is already the heading.
  const localTitle = name === card.title ? null : card.title;
  return (
    <section className="bq-detail-info">
      <MonoLabel className="bq-accent">{meta}</MonoLabel>
      <WorldTitle as="h1" width={COLUMN} largest={92}>
        {name}
      </WorldTitle>
      {(localTitle || category) && <Names localTitle={localTitle} category={category} />}
      {description && (
        <p className="bq-detail-description">
          <ZhWrapText>{description}</ZhWrapText>
        </p>
      )}
      <DetailActions {...rest} card={card} />
      <DetailFacts {...rest} card={card} />
      {similar.length > 0 && <SimilarWorlds worlds={similar} onOpen={onOpen} />}
    </section>
  );
}
