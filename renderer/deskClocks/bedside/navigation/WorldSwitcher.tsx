/*
 * Places an arrow above and one below a column of dots and passes the chosen direction to step.
 * The same component serves worlds and side cards, which differ in place, labels and the side of
 * the hint.
 */
import { ChevronDown, ChevronUp } from 'lucide-react';
import type { Direction } from './direction';
import { shownDots } from './dots';
import { releaseFocus } from './releaseFocus';
import './WorldSwitcher.css';

interface Props {
  /** On the canvas, as the column of dots that it embraces. */
  readonly x: number;
  readonly count: number;
  readonly visible: boolean;
  readonly labels: readonly [previous: string, next: string];
  readonly hint?: string;
  readonly hintDirection?: 'left' | 'right';
  readonly step: (direction: Direction) => void;
}

/** Two arrows that mean one thing stay on one line. */
const keepArrowsTogether = (hint: string): string => hint.replace(/(?<=[↑←]) (?=[↓→])/g, '\u00a0');

/** An arrow up and one down, beyond the dots. */
export function WorldSwitcher({ x, count, visible, labels, hint, hintDirection = 'right', step }: Props) {
  // Half the column at 10 a dot, plus 12 of air: 5 dots give 37, and from 15 dots on it stays at
  // 87.
  const distance = (10 * shownDots(count)) / 2 + 12;
  // The direction is also the sign of the offset, so -1 puts its arrow above the middle and 1
  // below.
  const arrows = [
    { label: labels[0], direction: -1, icon: <ChevronUp size={16} /> },
    { label: labels[1], direction: 1, icon: <ChevronDown size={16} /> },
  ] as const;
  return (
    <div className="world-switcher" data-visible={visible} style={{ left: x }}>
      {arrows.map(({ label, direction, icon }) => (
        <button
          key={direction}
          type="button"
          title={label}
          aria-label={label}
          tabIndex={visible ? 0 : -1}
          style={{ top: direction * distance }}
          onClick={(event) => {
            // Frees the focus after a mouse click only; a press from the keyboard keeps it for the
            // next one.
            releaseFocus(event);
            step(direction);
          }}
        >
          {icon}
        </button>
      ))}
      {hint && <p data-direction={hintDirection}>{keepArrowsTogether(hint)}</p>}
    </div>
  );
}
