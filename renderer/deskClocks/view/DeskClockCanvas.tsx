import type { RefObject } from 'react';
import { isDecor } from '../../../shared/clockTypes';
import { CodeClockItem } from '../../codeClock/CodeClockItem';
import type { EmojiItem } from '../../codeClock/EmojiItem';
import type { CodeClockOptions } from '../../codeClock/useOwnControls';
import { useClockTick } from '../sound/tickSound';
import { clockShape } from './clockShape';
import { SpokenTime } from './SpokenTime';

interface Props {
  readonly ref: RefObject<HTMLDivElement | null>;
  readonly item: EmojiItem;
  /** False for the world that leaves. */
  readonly active: boolean;
  readonly cornerRadius: number;
  readonly timeZone: string | null;
  readonly codeClockOptions: CodeClockOptions;
}

/** The clock itself, cut to its corners. */
export function DeskClockCanvas({ ref, item, active, cornerRadius, timeZone, codeClockOptions }: Props) {
  useClockTick(active ? item.clockType : null);
  return (
    <div
      ref={ref}
      className="bq-clock-shape bq-clock-canvas"
      // The flight that brings a clock measures where it will stand.
      data-desk-canvas={active || undefined}
      style={{ ...clockShape(item), borderRadius: cornerRadius }}
    >
      <CodeClockItem item={item} timeZone={timeZone} codeClockOptions={codeClockOptions} />
      {active && !isDecor(item.clockType) && <SpokenTime clockType={item.clockType} timeZone={timeZone} />}
    </div>
  );
}
