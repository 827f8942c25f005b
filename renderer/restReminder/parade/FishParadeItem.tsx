import { useTranslation } from 'react-i18next';
import { FLY_MAX_PER_FISH } from '../../../shared/restReminder/flySettings';
import { StepButton } from '../controls/StepButton';
import { FishIcon } from '../fish/FishIcon';

interface Props {
  readonly id: string;
  readonly label: string;
  /** 0: it isn't chosen. */
  readonly count: number;
  /** The only one that is chosen: somebody has to swim. */
  readonly last: boolean;
  /** The Tab key reaches it; from there the arrow keys lead to the others. */
  readonly isStop: boolean;
  readonly onReach: () => void;
  readonly update: (id: string, count: number) => void;
}

/** One fish to switch on and off, and how many of it swim. */
export function FishParadeItem({ id, label, count, last, isStop, onReach, update }: Props) {
  const { t } = useTranslation();
  const isChosen = count > 0;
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
        tabIndex={isStop ? 0 : -1}
        onFocus={onReach}
        onClick={() => last || update(id, isChosen ? 0 : 1)}
      >
        <FishIcon style={id} size={44} />
        {count > 1 && <span className="bq-parade-count">{count}</span>}
      </button>
      {isChosen && (
        <span className="bq-parade-stepper">
          <StepButton
            label={t('减少{{label}}数量', { label })}
            isAtEnd={count <= 1}
            onStep={() => update(id, count - 1)}
          >
            −
          </StepButton>
          <output>{count}</output>
          <StepButton
            label={t('增加{{label}}数量', { label })}
            isAtEnd={count >= FLY_MAX_PER_FISH}
            onStep={() => update(id, count + 1)}
          >
            +
          </StepButton>
        </span>
      )}
    </li>
  );
}
