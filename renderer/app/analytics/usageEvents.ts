import type { DesktopBridge } from '../../../shared/bridge';
import type { EventProperties, PageEvent, UserProperties } from '../../../shared/usageEvents';

/** Usage events are worth no failure: without a main process, or when it refuses, nothing happens. */
const sendQuietly: DesktopBridge['ipc']['sendMessage'] = (channel, ...args) => {
  try {
    globalThis.desktopBridge?.ipc.sendMessage(channel, ...args);
  } catch (error) {
    console.warn('[analytics]', `${channel} not sent`, error);
  }
};

export const trackEvent = <Event extends PageEvent>(event: Event, properties: EventProperties<Event> = {}): void =>
  sendQuietly('analytics-capture', event, properties);

/** Somebody has used a module of the home pages; `position` is the item's place in it, from 0. */
export const trackHomeModule = (module: string, position: number, worldId?: number): void =>
  trackEvent('pc_home_module_clicked', { module, position, world_id: worldId });

export const identifyUser = (userId: number | string): void => sendQuietly('analytics-identify', userId);

export const clearAnalyticsUser = (): void => sendQuietly('analytics-clear-user');

export const setUserProperties = (properties: UserProperties): void =>
  sendQuietly('analytics-set-user-properties', properties);
