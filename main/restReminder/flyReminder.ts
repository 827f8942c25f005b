import type { FlyReminderStatus, ReminderCommand } from '../../shared/channels';

export function initializeFlyReminder(_onStatus?: (status: FlyReminderStatus) => void): void {}

export const isFlyReminderRunning = (): boolean => false;

export const getFlyReminderStatus = (): FlyReminderStatus | null => null;

export function runFlyReminderTrayCommand(_command: ReminderCommand): void {}
