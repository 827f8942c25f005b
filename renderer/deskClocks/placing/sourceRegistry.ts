import type { PlacementReason } from '../../../shared/channels';

/** A page that shows the world, and why nothing can fly from there now. */
interface Note {
  readonly id: number;
  readonly code: PlacementReason;
}

/** The world on the page on screen. */
let registered: number | null = null;
const notes = new Set<Note>();

export function registerSource(id: number): () => void {
  registered = id;
  return () => {
    if (registered === id) registered = null;
  };
}

export function noteUnavailable(id: number, code: PlacementReason): () => void {
  const note = { id, code };
  notes.add(note);
  return () => void notes.delete(note);
}

/** Why the world can't fly from any page; nothing when it can. */
export function registryBlocker(id: number): PlacementReason | undefined {
  if (registered === id) return undefined;
  const codes = [...notes].filter((note) => note.id === id).map(({ code }) => code);
  // Pages behind the current one say the least.
  return codes.find((code) => code !== 'route_inactive') ?? codes[0] ?? 'source_unregistered';
}
