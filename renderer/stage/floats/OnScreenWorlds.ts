/** Ids of the worlds that each layer shows or is about to show: none shows twice on the stage. */
export interface OnScreenWorlds {
  readonly floats: Set<number>;
  readonly wall: Set<number>;
}

export const createOnScreenWorlds = (): OnScreenWorlds => ({ floats: new Set(), wall: new Set() });

export function replaceIds(ids: Set<number>, worlds: readonly { readonly id: number }[]): void {
  ids.clear();
  for (const { id } of worlds) ids.add(id);
}
