/*
 * Puts the choice of second hand movement above the switch for the ticking sound. Two hooks hold
 * the state, and the panel joins them: under the digital movement the switch is disabled and drawn
 * as off, whatever the sound setting says.
 */
import { useTranslation } from 'react-i18next';
import { secondHandMovementOptions, useSecondHandMovement } from '../../../codeClock/secondHandMovement';
import { useTickSound } from '../../sound/tickSound';
import { BedsideToggle } from './BedsideToggle';
import { ChoiceTiles } from './ChoiceTiles';
import { PanelIcon } from './PanelIcon';
import { SecondHandIcon } from './SecondHandIcon';
import './MovementPanel.css';

/**
 * Bar heights for a picture 16 high. Each bar is centred on y 8, so a height of 6 starts at 5 and
 * one of 16 at 0. They start 6 apart from x 1, which puts the eighth at 43 to 45 within the width
 * of 46.
 */
const WAVE = [6, 12, 16, 12, 6, 12, 16, 6];

/** How second hands move, and whether they can be heard. */
export function MovementPanel() {
  const { t } = useTranslation();
  const { movement, setMovement } = useSecondHandMovement();
  const { enabled, toggle } = useTickSound();
  const isSilent = movement === 'digital';
  // Derived and not stored: the digital movement leaves enabled as it is, so the switch can show
  // on again after a change of movement.
  const isHeard = enabled && !isSilent;
  return (
    <>
      <ChoiceTiles
        label={t('秒针走时')}
        choices={secondHandMovementOptions.map(({ value, title, description }) => ({
          value,
          name: t(title),
          detail: `${t(title)} · ${t(description)}`,
          icon: <SecondHandIcon movement={value} />,
        }))}
        value={movement}
        onChange={setMovement}
      />
      <BedsideToggle
        label={t('走表声')}
        on={isHeard}
        onChange={toggle}
        disabledHint={isSilent ? t('连续扫动无声') : undefined}
      >
        <PanelIcon name="speaker" />
        <svg className="bq-tick-wave" data-on={isHeard} width="46" height="16" aria-hidden="true">
          {WAVE.map((height, bar) => ({ height, x: 1 + bar * 6 })).map(({ height, x }) => (
            <rect key={x} x={x} y={8 - height / 2} width="2" height={height} rx="1" />
          ))}
        </svg>
      </BedsideToggle>
    </>
  );
}
