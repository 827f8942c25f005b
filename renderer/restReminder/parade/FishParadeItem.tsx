import { useTranslation } from 'react-i18next';
import { FLY_MAX_PER_FISH } from '../../../shared/restReminder/flySettings';
import { FishIcon } from '../fish/FishIcon';

interface Props {
  readonly id: string;
  readonly label: string;
  /** 0: it isn't chosen. */
  readonly count: number;
  /** The only one that is chosen: somebody has to swim. */
  readonly last: boolean;
  readonly update: (id: string, count: number) => void;
}

/** One fish to switch on and off, and how many of it swim. */
export function FishParadeItem({ id, label, count, last, update }: Props) {
  const { t } = useTranslation();
  const isChosen = count > 0;
  const step = (by: 1 | -1) => {
    const next = count + by;
    if (next >= 1 && next <= FLY_MAX_PER_FISH) update(id, next);
  };
  return (
    <li className="bq-parade-item" data-chosen={isChosen || undefined}>
      <span className="bq-parade-label" aria-hidden="true">
        {label}
      </span>
      {/* biome-ignore lint/a11y/useSemanticElements: a picture to press */}
      <button
        type="button"
        role="checkbox"
        className="bq-parade-icon"
        aria-checked={isChosen}
        aria-disabled={last}
        aria-label={label}
        onClick={() => last || update(id, isChosen ? 0 : 1)}
      >
        <FishIcon style={id} size={44} />
        {count > 1 && <span className="bq-parade-count">{count}</span>}
      </button>
      {isChosen && (
        <span className="bq-parade-stepper">
          <button
            type="button"
            aria-label={t('减少{{label}}数量', { label })}
            aria-disabled={count <= 1}
            onClick={() => step(-1)}
          >
            −
          </button>
          <span>{count}</span>
          <button
            type="button"
            aria-label={t('增加{{label}}数量', { label })}
            aria-disabled={count >= FLY_MAX_PER_FISH}
            onClick={() => step(1)}
          >
            +
          </button>
        </span>
      )}
    </li>
  );
}
