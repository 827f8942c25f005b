/** Left by the first window ever, for all others to find. */
const MARK_KEY = 'brisquel.storage';
const MOST_LOADS = 5;

/**
 * The engine gives some `file:` pages that read their storage at once, the more the busier it is, an empty one of their
 * own: they miss what other windows wrote, and what they write is lost. Loading anew gets them the common one. The first
 * window ever can't tell, and loads twice.
 */
export function lacksCommonStorage(): boolean {
  if (window.location.protocol !== 'file:') return false;
  try {
    if (localStorage.getItem(MARK_KEY) !== null) return false;
    localStorage.setItem(MARK_KEY, '1');
  } catch {
    // No window has a storage then.
    return false;
  }
  // A window that never gets it works all the same. Its name outlives the load, and nobody else uses it.
  const loads = Number(window.name) + 1;
  window.name = String(loads);
  return loads < MOST_LOADS;
}
