import type { SelectHTMLAttributes } from 'react';
import { cn } from './cn';
import './Choice.css';

/** One of several, from the system's own list. */
export const Choice = ({ className, ...rest }: SelectHTMLAttributes<HTMLSelectElement>) => (
  <span className={cn('bq-choice', 'bq-no-drag', className)}>
    <select {...rest} />
    <span aria-hidden="true">▾</span>
  </span>
);
