/** As the last run of the program has left them; null in a window that the user has just opened. */
export const restoredPreferences = (): string | null =>
  new URLSearchParams(window.location.hash.split('?')[1]).get('restored');
