/*
 * Four empty functions: whatever they are given, they record and send nothing.
 */
import type { DesktopWindow } from '../platform/platform';

export function registerAnalyticsIpc(): void {}

export function startAnalytics(): void {}

export function resetAnalyticsUser(): void {}

export function trackClockWindowOpened(_window: DesktopWindow, _worldId: number): void {}
