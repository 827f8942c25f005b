import type { CSSProperties } from 'react';
import { cn } from './cn';
import './Skeleton.css';

interface Props {
  readonly shape: 'bar' | 'disc' | 'tile';
  /** Its place in a row: neighbours breathe one after the other. */
  readonly index?: number;
  readonly className?: string;
  readonly style?: CSSProperties;
}

const COLUMNS = 4;
const STAGGER_S = 0.15;

/** A breathing place for something that is still on its way. */
export function Skeleton({ shape, index = 0, className, style }: Props) {
  const animationDelay = `${(index % COLUMNS) * STAGGER_S}s`;
  return <div className={cn('bq-skeleton', `bq-skeleton--${shape}`, className)} style={{ animationDelay, ...style }} />;
}
