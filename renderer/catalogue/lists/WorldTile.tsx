/*
 * Draws one world as a tile by filling the slots of WorldFrame: a seeded plate as the ground, a
 * live poster as the picture, a badge or keep button, the actions, and a name with its caption.
 * What a tile offers depends on the callbacks it gets: without onPlace it has no action buttons,
 * not even the one for details, and without onKeep no keep button. Kept and selected come from the
 * parent, as the tile holds no state of its own.
 */
import type { TFunction } from 'i18next';
import { Info, Monitor } from 'lucide-react';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import type { WorldItem } from '../../app/api/worldCard';
import { Button } from '../../app/kit';
import { cn } from '../../app/kit/cn';
import { langOf } from '../../app/kit/interfaceLanguage';
import { WorldFrame } from '../../app/kit/WorldFrame';
import { LivePoster } from '../pictures/LivePoster';
import { SeededPlate } from '../pictures/SeededPlate';
import { KeepIcon } from '../world/KeepIcon';
import './WorldTile.css';

interface Props<World extends WorldItem> {
  readonly world: World;
  /** Its place in a row: the same world looks different elsewhere. */
  readonly index?: number;
  readonly size?: 'lg' | 'md';
  readonly onOpen: (world: World) => void;
  readonly onPlace?: (world: World) => void;
  readonly kept?: boolean;
  readonly onKeep?: (world: World) => void;
  /** In place of the keep button. */
  readonly badge?: ReactNode;
  readonly selected?: boolean;
  readonly className?: string;
}

interface KeepButtonProps {
  readonly kept: boolean;
  readonly canBeKept: boolean;
  readonly onClick: () => void;
}

/**
 * When the world can't be kept, the tooltip tells so, while the accessible label stays that of the
 * kept state.
 */
function KeepButton({ kept, canBeKept, onClick }: KeepButtonProps) {
  const { t } = useTranslation();
  const label = t(kept ? '在架子上' : '收进架子');
  return (
    <button
      type="button"
      className="bq-tile-keep bq-no-drag"
      disabled={!canBeKept}
      title={canBeKept ? label : t('这款收不进架子')}
      aria-label={label}
      aria-pressed={kept}
      onClick={onClick}
    >
      <KeepIcon kept={kept} size={17} />
    </button>
  );
}

interface TileActionsProps {
  /** The tile's own: after a change of language the whole tile draws again, and the buttons fit anew. */
  readonly t: TFunction;
  readonly onPlace: () => void;
  readonly onOpen: () => void;
}

/** A component of its own: a tile that nobody touches has no texts to look up. */
const TileActions = ({ t, onPlace, onOpen }: TileActionsProps) => (
  <>
    <Button size="sm" icon={<Monitor />} title={t('放到桌面')} onClick={onPlace}>
      <span>{t('放到桌面')}</span>
    </Button>
    <Button
      size="sm"
      variant="outline"
      icon={<Info className="bq-world-action-sign" />}
      title={t('详情')}
      onClick={onOpen}
    >
      <span>{t('详情')}</span>
    </Button>
  </>
);

/** A world of the catalogue. Its grid cell gives the size. */
export function WorldTile<World extends WorldItem>({
  world,
  index = 0,
  size = 'lg',
  onOpen,
  onPlace,
  kept = false,
  onKeep,
  badge,
  selected = false,
  className,
}: Props<World>) {
  const { t, i18n } = useTranslation();
  // An empty or absent English name falls back to the title.
  const name = world.nameEn || world.title;
  // With nameEn "Dawn" and title "晨", the tile is named Dawn, marked as English, and has 晨 as its
  // caption. When both are equal there is no caption, and the language is worked out from the
  // name.
  const hasOwnTitle = name !== world.title;
  // Only null blocks keeping; an undefined clockId passes. The button is given up when a badge
  // takes its slot.
  const keepButton = onKeep && (
    <KeepButton kept={kept} canBeKept={world.clockId !== null} onClick={() => onKeep(world)} />
  );
  return (
    <WorldFrame
      world={world}
      onOpen={() => onOpen(world)}
      ground={<SeededPlate seed={world.id} colors={[world.primaryColor]} variant={index} />}
      picture={<LivePoster world={world} />}
      badge={badge || keepButton}
      actions={onPlace && <TileActions t={t} onPlace={() => onPlace(world)} onOpen={() => onOpen(world)} />}
      name={name}
      nameLang={hasOwnTitle ? 'en' : langOf(name, i18n.language ?? '')}
      caption={hasOwnTitle && world.title}
      className={cn('bq-lib-tile', `bq-lib-tile--${size}`, selected && 'is-selected', className)}
    />
  );
}
