import type { UIVariant } from './channels/analytics';

export const isUIVariant = (value: unknown): value is UIVariant =>
  value === 'control' || value === 'b' || value === 'c';
