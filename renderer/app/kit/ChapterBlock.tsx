/*
 * A div that turns its tone into a class and passes every other attribute on.
 */
import type { HTMLAttributes } from 'react';
import { cn } from './cn';
import { type Tone, toneClass } from './tone';
import './ChapterBlock.css';

interface Props extends HTMLAttributes<HTMLDivElement> {
  readonly tone: Tone;
}

export function ChapterBlock({ tone, className, ...rest }: Props) {
  return <div {...rest} className={cn('bq-chapter', toneClass(tone), className)} />;
}
