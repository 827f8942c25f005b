/*
 * Checks what the main process sends before the shell acts on it: first the shape of a request,
 * then its target against a fixed list.
 */
import type { ShellRequest, ShellTarget } from '../../../shared/channels';

/**
 * The empty alternative admits '/' itself. '/world/12' passes, '/world/' and '/world/12/x' don't.
 */
const TARGET = /^\/(?:|reminder|wallpaper|shelf|flow|arcade|world\/\d+)$/;

export const isShellRequest = (value: unknown): value is ShellRequest => {
  // Null and undefined can't be destructured, so they become an empty object and fail the test
  // below.
  const { kind, target } = (value ?? {}) as { readonly kind?: unknown; readonly target?: unknown };
  return kind === 'navigate' && typeof target === 'string';
};

/** Where a request may lead; null for anywhere else. */
export const shellTargetOf = (target: string): ShellTarget | null =>
  target === 'settings' || TARGET.test(target) ? (target as ShellTarget) : null;
