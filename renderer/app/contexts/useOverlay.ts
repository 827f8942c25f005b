/*
 * Joins the overlay's actions and its state, so a caller renders again when either context
 * changes.
 */
import { type OverlayActions, useOverlayActions } from './OverlayActionsContext';
import { type OverlayState, useOverlayState } from './OverlayStateContext';

export function useOverlay(): OverlayActions & { readonly overlay: OverlayState | null } {
  return { ...useOverlayActions(), overlay: useOverlayState() };
}
