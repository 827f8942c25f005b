/*
 * Holds the state of usage reporting: the current recording, the session id and the variant of the
 * home. An event passes the allow list, gets a context made from that state and goes to the
 * provider, where a failed call ends in the log. The start fills the state in. Before that, and
 * again once the quit hold has run, the recording is null and events are dropped silently. Signing
 * in or out changes the identity, which the context of later events reflects.
 */
import { randomUUID } from 'node:crypto';
import type { UIVariant } from '../../shared/channels';
import type { EventProperties, UsageEvent } from '../../shared/usageEvents';
import { setCrashReportingUser } from '../core/crashReports';
import { log } from '../core/log';
import { platform } from '../platform/platform';
import { AnalyticsIdentity, isValidAnalyticsUserId } from './AnalyticsIdentity';
import { type SanitizedEvent, sanitizeAnalyticsEvent, sanitizeUserProperties } from './allowList';
import { type AnalyticsContext, type AnalyticsProvider, createAnalyticsProvider } from './analyticsProvider';
import { getExperimentFeatureProperties, startExperiments } from './experiments';
import { type InstallChannel, loadInstallChannel } from './installChannel';
import { installQuitHold } from './quitHold';
import { readUIVariant, writeUIVariant } from './uiVariantFile';

/** Only while events are recorded: neither before the start nor after the last flush, and never without a service. */
interface Recording {
  readonly provider: AnalyticsProvider;
  readonly identity: AnalyticsIdentity;
  readonly installChannel: InstallChannel;
}

let recording: Recording | null = null;
/**
 * Empty until a start that found a provider; a sign-out replaces it.
 */
let sessionId = '';
let uiVariant: UIVariant = 'control';

export const getAnalyticsSessionId = (): string => sessionId;

/** The home that the main window shows, or showed last. */
export const getUIVariant = (): UIVariant => uiVariant;

function currentContext({ identity: { userId } }: Recording): AnalyticsContext {
  const { identity } = platform();
  return {
    app: 'brisquel_pc',
    ui_variant: uiVariant,
    app_version: identity.version,
    runtime_version: identity.runtimeVersion || 'unknown',
    platform: identity.system,
    arch: identity.architecture,
    environment: identity.isPackaged ? 'production' : 'development',
    release_channel: 'production',
    session_id: sessionId,
    identified: userId !== null,
    features: getExperimentFeatureProperties(),
  };
}

/** Usage events are worth no failure of what they tell about. */
function attempt(what: string, act: () => void): void {
  try {
    act();
  } catch (error) {
    log.warn(`[analytics] ${what} failed`, error);
  }
}

/** Does nothing where the build has no analytics service. */
export function initializeAnalytics(): void {
  if (recording) return;
  const { userData: directory } = platform().folders;
  // Read before anything can fail or return, since `getUIVariant` must answer also in builds
  // without a service.
  uiVariant = readUIVariant(directory);
  attempt('initialization', () => {
    const provider = createAnalyticsProvider();
    if (!provider) return;
    const identity = new AnalyticsIdentity(directory);
    const { distinctId, isFirstLaunch } = identity;
    // In an attempt of its own, so that a failure here is logged and the start goes on. It comes
    // before the first events because their context reads the features of the experiments.
    attempt('experiments initialization', () => startExperiments({ directory, distinctId, isFirstLaunch }));
    const installChannel = loadInstallChannel(directory);
    sessionId = randomUUID();
    // Set after the session id and before the first captures: while it is null, `recordEvent`
    // drops what it gets.
    recording = { provider, identity, installChannel };
    if (isFirstLaunch) captureAnalytics('pc_first_open', installChannel);
    captureAnalytics('pc_app_started');
    setAnalyticsUserProperties({ ui_variant: uiVariant });
    installQuitHold(async () => {
      // Cleared before the flush, so that events captured while it is awaited are dropped instead
      // of joining the queue.
      recording = null;
      await provider.shutdown();
    });
  });
}

export function captureAnalytics<Event extends UsageEvent>(
  event: Event,
  properties: EventProperties<Event> = {},
): void {
  const sanitized = sanitizeAnalyticsEvent(event, properties);
  if (sanitized) recordEvent(sanitized);
}

export function recordEvent(sanitized: SanitizedEvent): void {
  if (!recording) return;
  const { provider, identity } = recording;
  // Taken at this moment: an event that waits in the queue keeps the session and the variant it
  // was recorded under.
  const context = currentContext(recording);
  attempt('event capture', () => provider.capture({ distinctId: identity.distinctId, ...sanitized, context }));
}

/** Only for a user who is signed in. */
export function setAnalyticsUserProperties(properties: unknown): void {
  const distinctId = recording?.identity.userId;
  const set = sanitizeUserProperties(properties);
  if (!recording || !distinctId || !set) return;
  const { provider } = recording;
  const context = currentContext(recording);
  attempt('user properties update', () => provider.setUserProperties({ distinctId, set, setOnce: {}, context }));
}

/** Binds the installation to the user who has signed in. */
export function identifyAnalyticsUser(userId: unknown): void {
  if (!isValidAnalyticsUserId(userId)) return;
  // The id is sent as text, so 7 becomes '7'.
  const distinctId = String(userId);
  // Comes before the check for a recording: crash reports learn the user also where no events are
  // recorded.
  setCrashReportingUser(distinctId);
  if (!recording) return;
  const { provider, identity, installChannel } = recording;
  // Must come before the context is made, whose `identified` depends on the user id that is set
  // here. On null there is nothing to tell the service.
  const anonymousId = identity.identify(distinctId);
  if (anonymousId === null) return;
  const context = currentContext(recording);
  attempt('user identification', () => {
    provider.identify({ distinctId, anonymousId, context });
    provider.setUserProperties({
      distinctId,
      set: { ...context.features, ui_variant: uiVariant },
      setOnce: {
        first_pc_app_version: platform().identity.version,
        install_channel: installChannel.channel,
        install_channel_code: installChannel.channel_code,
        install_campaign: installChannel.campaign,
      },
      context,
    });
  });
}

/** The next events are those of an unknown user in a new session. */
export function resetAnalyticsUser(isLogout = true): void {
  setCrashReportingUser();
  // With nobody signed in, the identity and the session stay as they are.
  if (!recording?.identity.userId) return;
  // Captured before the reset, so that the event still carries the user and the session that end
  // here.
  if (isLogout) captureAnalytics('pc_logged_out');
  recording.identity.reset();
  sessionId = randomUUID();
}

/** The main window shows another home. */
export function syncAnalyticsVariant(variant: UIVariant): void {
  // The file is written even when the variant is the same; only a change goes on to memory and to
  // the user's properties. Memory comes first of these two, because the context sent with the
  // properties reads it.
  writeUIVariant(platform().folders.userData, variant);
  if (variant === uiVariant) return;
  uiVariant = variant;
  setAnalyticsUserProperties({ ui_variant: variant });
}
