/*
 * Draws the picture on a gallery card: the catalogue's cover where there is one, otherwise a small
 * desktop with the scene or some fish over it. The choice picks one of three layouts: up to four
 * scenes for "random", a single scene, or the fish.
 */
import type { ReactNode } from 'react';
import type { FlySettings } from '../../../shared/channels';
import { FishIcon } from '../fish/FishIcon';
import { useAnimationChoices } from '../status/useAnimationChoices';
import { useCover } from '../status/useCover';
import { MiniDesk } from './MiniDesk';
import { SceneThumbnail } from './SceneThumbnail';

interface Props {
  /** An animation's key, or "random". */
  readonly choice: string;
  /**
   * Only its keys are used here, as the ids of the fish to draw.
   */
  readonly fish: FlySettings['fish'];
}

interface CoverProps {
  readonly address: string | undefined;
  /** Stands in for it. */
  readonly children: ReactNode;
}

function CardCover({ address, children }: CoverProps) {
  const { cover, onError } = useCover(address);
  return cover ? <img className="bq-card-cover" src={cover} alt="" draggable={false} onError={onError} /> : children;
}

/** What an animation does to a desktop, as a still picture. */
export function CardPicture({ choice, fish }: Props) {
  const { animations, scenes } = useAnimationChoices();
  // Undefined for a key that the catalogue lacks; the drawn picture then stands in.
  const coverOf = (key: string) => animations.find((animation) => animation.key === key)?.coverUrl;

  // The `key` matters for "random", where several of these are siblings.
  const pictureOf = (key: string) => (
    <CardCover key={key} address={coverOf(key)}>
      <span className="bq-card-cover" aria-hidden="true">
        <MiniDesk />
        <SceneThumbnail id={key} />
      </span>
    </CardCover>
  );

  if (choice === 'random') {
    return <span className="bq-card-four">{scenes.slice(0, 4).map(({ key }) => pictureOf(key))}</span>;
  }
  // Whatever is neither "random" nor "fish" is taken for a scene's id.
  if (choice !== 'fish') return pictureOf(choice);
  return (
    <CardCover address={coverOf('fish')}>
      <span className="bq-card-cover">
        <MiniDesk />
        <span className="bq-card-fish">
          {Object.keys(fish)
            .slice(0, 4)
            .map((id) => (
              <FishIcon key={id} style={id} size={46} />
            ))}
        </span>
      </span>
    </CardCover>
  );
}
