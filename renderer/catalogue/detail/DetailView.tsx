/*
 * Joins the two halves of the detail page and wires them to the desktop, the shelf and the chosen
 * size. The hooks supply state and actions; the panes below only receive values and callbacks.
 * Placing goes through one function, whether the user presses the button or arrived with a request
 * to place.
 */
import { useCallback } from 'react';
import type { WorldCardRecord } from '../../../shared/channels';
import type { EmojiPackDetail, WorldItem } from '../../app/api/worldCard';
import { useDeskWorldIds } from '../../app/desk/deskWorlds';
import { useDeskSource } from '../../app/desk/useDeskSource';
import { useWorldDeskActions } from '../../app/desk/useWorldDeskActions';
import { useOpenShelf } from '../useOpenShelf';
import { usePlaceWorld } from '../usePlaceWorld';
import { useWorldShelf } from '../useWorldShelf';
import { useHandOverWorld } from '../world/useHandOverWorld';
import { DetailInfoPanel } from './DetailInfoPanel';
import { DetailPreviewPane } from './DetailPreviewPane';
import { useDeskSize } from './useDeskSize';
import { usePlaceOnArrival } from './usePlaceOnArrival';
import { useWorldCategory } from './useWorldCategory';
import { descriptionOf, metaLine } from './worldTexts';

interface Props {
  readonly card: WorldCardRecord;
  readonly detail: EmojiPackDetail | undefined;
  readonly similar: readonly WorldItem[];
  readonly onBack: () => void;
}

/**
 * Two hooks are called inside the JSX props further down. An early return anywhere above them
 * would change the order of hooks between renders, which React forbids.
 */
export function DetailView({ card, detail, similar, onBack }: Props) {
  const category = useWorldCategory(card);
  const { size, sizes, choose } = useDeskSize();
  const { signedIn, isKept, toggle } = useWorldShelf();
  // While signed out a world counts as not on the desktop, even if its id is still in the set.
  const onDesk = useDeskWorldIds().deskIds.has(card.id) && signedIn;
  const { fullscreen, showOnDesk } = useWorldDeskActions();
  const placeWorld = usePlaceWorld();
  // Binds the chosen size to placing. It is memoised because usePlaceOnArrival lists it among its
  // effect's dependencies.
  const place = useCallback((world: WorldCardRecord) => placeWorld(world, size), [placeWorld, size]);
  usePlaceOnArrival(card, place);
  // Passes undefined until the detail is there, and the world's id from then on.
  useDeskSource(detail && card.id);

  return (
    <div className="bq-detail">
      <DetailPreviewPane card={card} bundlePath={detail?.bundle?.path ?? null} onBack={onBack} />
      <DetailInfoPanel
        card={card}
        meta={metaLine(card, category?.name)}
        category={category}
        description={descriptionOf(card, detail)}
        signedIn={signedIn}
        kept={isKept(card)}
        onDesk={onDesk}
        size={size}
        sizes={sizes}
        similar={similar}
        onSize={choose}
        onPlace={() => place(card)}
        onFullscreen={() => fullscreen(card)}
        onShowDesk={() => showOnDesk(card)}
        onKeep={() => toggle(card)}
        onOpenShelf={useOpenShelf()}
        onOpen={useHandOverWorld()}
      />
    </div>
  );
}
