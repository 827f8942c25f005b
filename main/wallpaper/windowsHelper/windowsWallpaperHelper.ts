export interface Support {
  readonly supported: boolean;
  readonly reason?: string;
}

export const getWindowsWallpaperSupport = (): Support => {
  throw new Error('not built');
};
