import type { DesktopWindow } from '../../platform/platform';

export function attachImageWindowFullscreen(_window: DesktopWindow): void {}

export function registerImageWindowFullscreenIpc(): void {}
