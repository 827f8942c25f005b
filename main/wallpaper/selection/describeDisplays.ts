import type { DesktopWallpaperDisplay } from '../../../shared/channels';
import type { Display } from '../../platform/platform';

/** The displays as pages offer them. Where the system has no name for one, it gets a text that pages translate. */
export const describeDesktopWallpaperDisplays = (
  displays: readonly Display[],
  primaryId: number,
): DesktopWallpaperDisplay[] =>
  displays.map(({ id, label, isBuiltIn }, index) => ({
    id,
    label: label.trim() || (isBuiltIn ? '内建显示器' : `显示器 ${index + 1}`),
    isPrimary: id === primaryId,
    isInternal: isBuiltIn,
  }));
