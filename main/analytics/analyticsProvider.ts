/*
 * Turns captures, identifications and user properties into events of one shape and puts them into
 * a queue, which hands them in batches to `deliverEvents`. The calls return once the event is
 * queued; only `shutdown` gives a promise, that of the queue's flush. Each event gets its id, time
 * and context when it is added, not when it is sent.
 */
import { randomUUID } from 'node:crypto';
import type { UIVariant } from '../../shared/channels';
import { buildSettings } from '../core/buildSettings';
import { platform } from '../platform/platform';
import type { AnalyticsProperties } from './allowList';
import { deliverEvents, type ServiceEvent } from './deliverEvents';
import { createEventQueue } from './eventQueue';

/** What accompanies every event. */
export interface AnalyticsContext {
  readonly app: 'brisquel_pc';
  readonly ui_variant: UIVariant;
  readonly app_version: string;
  readonly runtime_version: string;
  readonly platform: string;
  readonly arch: string;
  readonly environment: 'production' | 'development';
  readonly release_channel: 'production';
  readonly session_id: string;
  readonly identified: boolean;
  readonly features: Readonly<Record<string, UIVariant>>;
}

interface Subject {
  readonly distinctId: string;
  readonly context: AnalyticsContext;
}

/** The product-analytics service. Nothing here waits or fails but the last flush. */
export interface AnalyticsProvider {
  capture(event: Subject & { readonly event: string; readonly properties: AnalyticsProperties }): void;
  /** Tells that the user is who was known by the anonymous id. */
  identify(user: Subject & { readonly anonymousId: string }): void;
  /** `setOnce` leaves what the service knows already. */
  setUserProperties(user: Subject & { readonly set: object; readonly setOnce: object }): void;
  shutdown(): Promise<void>;
}

const SYSTEM_NAMES: Readonly<Record<string, string>> = { darwin: 'Mac OS X', win32: 'Windows', linux: 'Linux' };

/**
 * Three fields are taken out, so that they don't appear under their own names: the session id and
 * `identified` get the service's names, and the features are spread flat among the properties. The
 * platform goes out twice, 'darwin' also as 'Mac OS X'; a system missing from the table, such as
 * 'freebsd', keeps its name.
 */
function mappedContext({ session_id, identified, features, ...context }: AnalyticsContext): Record<string, unknown> {
  return {
    ...context,
    ...features,
    $os: SYSTEM_NAMES[context.platform] ?? context.platform,
    $is_server: false,
    $session_id: session_id,
    $process_person_profile: identified,
    // Where somebody lives is not to be guessed from their address.
    $geoip_disable: true,
  };
}

/**
 * The page becomes a single path segment: 'a/b' ends up as 'a%2Fb'.
 */
const pageAddress = (page: string) => `${buildSettings.WEBSITE_URL.replace(/\/+$/, '')}/${encodeURIComponent(page)}`;

/** Null where nothing is to be recorded: in builds without a key, and on a developer's machine unless asked for. */
export function createAnalyticsProvider(): AnalyticsProvider | null {
  const projectKey = buildSettings.ANALYTICS_PROJECT_KEY.trim();
  const host = buildSettings.ANALYTICS_HOST.trim();
  const isWanted = platform().identity.isPackaged || buildSettings.ANALYTICS_ENABLE_DEV === 'true';
  if (!projectKey || !host || !isWanted) return null;
  // Thrown, unlike the null above, so that the attempt around the start logs it; the recording
  // then stays null.
  if (!URL.canParse(host) || new URL(host).protocol !== 'https:') throw new Error('Invalid host');

  // Only the origin is used: a path in the configured host is dropped.
  const queue = createEventQueue<ServiceEvent>((events) => deliverEvents(new URL(host).origin, projectKey, events));
  // Later spreads win: the context replaces properties of the same name, and `overriding` replaces
  // both. The uuid is made once here, so a repeated delivery carries the same one.
  const add = (event: string, { distinctId, context }: Subject, properties: object, overriding: object = {}) =>
    queue.add({
      uuid: randomUUID(),
      event,
      distinct_id: distinctId,
      timestamp: new Date(platform().clock.now()).toISOString(),
      properties: { ...properties, ...mappedContext(context), ...overriding },
    });

  return {
    capture({ event, properties, ...subject }) {
      const { page } = properties;
      // Only a page view with a textual page gets an address; for other events `page` stays a
      // plain property.
      const isPageView = event === '$pageview' && typeof page === 'string';
      add(event, subject, properties, isPageView ? { $current_url: pageAddress(page) } : {});
    },
    identify: ({ anonymousId, ...subject }) => add('$identify', subject, { $anon_distinct_id: anonymousId }),
    setUserProperties: ({ set, setOnce, ...subject }) => add('$set', subject, { $set: set, $set_once: setOnce }),
    shutdown: queue.flush,
  };
}
