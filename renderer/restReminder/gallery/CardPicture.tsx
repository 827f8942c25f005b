import type { FlySettings } from '../../../shared/channels';
import { FishIcon } from '../fish/FishIcon';
import { useAnimationChoices } from '../status/useAnimationChoices';
import { MiniDesk } from './MiniDesk';
import { SceneThumbnail } from './SceneThumbnail';

interface Props {
  /** An animation's key, or "random". */
  readonly choice: string;
  readonly fish: FlySettings['fish'];
}

/** What an animation does to a desktop, as a still picture. */
export function CardPicture({ choice, fish }: Props) {
  const { animations, scenes } = useAnimationChoices();

  const pictureOf = (key: string) => {
    const cover = animations.find((animation) => animation.key === key)?.coverUrl;
    return cover ? (
      <img key={key} className="bq-card-cover" src={cover} alt="" draggable={false} />
    ) : (
      <span key={key} className="bq-card-cover" aria-hidden="true">
        <MiniDesk />
        <SceneThumbnail id={key} />
      </span>
    );
  };

  if (choice === 'random') {
    return <span className="bq-card-four">{scenes.slice(0, 4).map(({ key }) => pictureOf(key))}</span>;
  }
  if (choice !== 'fish' || animations.some(({ key, coverUrl }) => key === 'fish' && coverUrl)) return pictureOf(choice);
  return (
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
  );
}
