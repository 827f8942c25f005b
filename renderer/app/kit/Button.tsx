/*
 * Draws a button from a variant and a size, with its icon before the children and its shortcut
 * after them.
 */
import type { ButtonHTMLAttributes, ReactNode } from 'react';
import { cn } from './cn';
import './Button.css';

export interface ButtonProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  readonly variant?: 'primary' | 'ink' | 'outline';
  readonly size?: 'lg' | 'md' | 'sm';
  readonly icon?: ReactNode;
  /** The key that does the same, as a hint. */
  readonly shortcut?: string;
}

/**
 * The type defaults to "button" so that a click doesn't submit a form around it. The shortcut is
 * only shown; handling the key is up to the caller.
 */
export function Button({
  variant = 'primary',
  size = 'lg',
  icon,
  shortcut,
  className,
  children,
  type = 'button',
  ...rest
}: ButtonProps) {
  return (
    <button
      {...rest}
      type={type}
      className={cn('bq-button', `bq-button--${variant}`, `bq-button--${size}`, 'bq-no-drag', className)}
    >
      {icon}
      {children}
      {shortcut && <kbd className="bq-button-shortcut">{shortcut}</kbd>}
    </button>
  );
}
