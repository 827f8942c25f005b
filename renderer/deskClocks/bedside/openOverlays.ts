const open = new Set<string>();

/** What lies over a full screen takes the keys and the wheel for itself. */
export function setBedsideOverlayOpen(id: string, isOpen: boolean): void {
  if (isOpen) open.add(id);
  else open.delete(id);
}

export const hasBedsideOverlayOpen = (): boolean => open.size > 0;
