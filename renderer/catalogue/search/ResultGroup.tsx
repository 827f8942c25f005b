import type { ReactNode } from 'react';
import { MonoLabel } from '../../app/kit';
import { cn } from '../../app/kit/cn';

interface Props {
  readonly id: string;
  /** None above an empty group. */
  readonly heading?: string;
  /** Keeps its line until there is something to count. */
  readonly isAwaited?: boolean;
  readonly children: ReactNode;
}

/** Rows of one kind under their heading. */
export const ResultGroup = ({ id, heading, isAwaited = false, children }: Props) => (
  // biome-ignore lint/a11y/useSemanticElements: a group of options
  <div role="group" id={id} aria-label={heading}>
    {heading && (
      <MonoLabel className={cn('bq-search-heading', isAwaited && 'is-awaited')} aria-hidden="true">
        {heading}
      </MonoLabel>
    )}
    {children}
  </div>
);
