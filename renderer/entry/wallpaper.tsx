/*
 * Starts logging first, then draws the wallpaper page without startPage.
 */
import './startLog';
import '../app/languages';
import { DesktopWallpaperPage } from '../wallpaper/DesktopWallpaperPage';
import { drawPage } from './drawPage';

drawPage(<DesktopWallpaperPage />);
