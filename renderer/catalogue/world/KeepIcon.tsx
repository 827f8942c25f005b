import { Check, Heart } from 'lucide-react';
import { cn } from '../../app/kit/cn';
import './KeepIcon.css';

interface Props {
  readonly kept: boolean;
  readonly size?: number;
}

/** A heart that turns into a check once the world is kept. */
export const KeepIcon = ({ kept, size = 20 }: Props) => (
  <span className={cn('bq-keep-icon', kept && 'is-kept')} style={{ width: size, height: size }} aria-hidden>
    <Heart size={size} />
    <Check size={size} />
  </span>
);
