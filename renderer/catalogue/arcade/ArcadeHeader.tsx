/*
 * Names the current world of the arcade and leads to the full list, passing the pixel style along
 * as router state.
 */
import { useTranslation } from 'react-i18next';
import { useNavigate } from 'react-router';
import { MonoLabel } from '../../app/kit';
import { PATHS } from '../../app/navigation/paths';

interface Props {
  /**
   * Counted from zero and shown from one: 0 reads as World 1.
   */
  readonly world: number;
  readonly name: string;
}

/**
 * Travels in the navigation state, not in the path.
 */
const PIXEL_STYLE = { style: 'pixel' };

export function ArcadeHeader({ world, name }: Props) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  return (
    <header className="bq-arcade-header">
      <h1>
        <MonoLabel>
          World {world + 1} · {name}
        </MonoLabel>
      </h1>
      <button
        type="button"
        className="bq-arcade-all bq-no-drag"
        onClick={() => void navigate(PATHS.category('all'), { state: PIXEL_STYLE })}
      >
        {t('全部像素款 →')}
      </button>
    </header>
  );
}
