import type { DesktopWindow } from '../../platform/platform';

export function attachImageMousePolicy(_window: DesktopWindow): void {}

export function refreshImageMousePolicy(): void {}
