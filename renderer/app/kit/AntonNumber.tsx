/*
 * Shows a number through `formatWorldNo`, after an optional prefix, in a span that the caller can
 * outline and style.
 */
import type { CSSProperties } from 'react';
import { cn } from './cn';
import { formatWorldNo } from './formatWorldNo';
import './AntonNumber.css';

interface Props {
  readonly value: number | null | undefined;
  readonly outline?: boolean;
  readonly prefix?: string;
  readonly digits?: number;
  readonly className?: string;
  readonly style?: CSSProperties;
}

/** A world's number in the big condensed figures. */
export function AntonNumber({ value, outline = false, prefix, digits = 3, className, style }: Props) {
  // The loose comparison catches undefined as well as null, while 0 is still a number to show.
  if (value == null) return null;
  return (
    <span className={cn('bq-number', outline && 'bq-number--outline', className)} style={style}>
      {prefix}
      {formatWorldNo(value, digits)}
    </span>
  );
}
