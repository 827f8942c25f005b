/** A failure of the main process in the words of the interface language. */
export const translateWallpaperMessage = (_text: string): string => {
  throw new Error('not built');
};
