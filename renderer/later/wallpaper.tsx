/**
 * Gives the desktop wallpaper page as a component that draws nothing.
 */
export const DesktopWallpaperPage = () => null;
