import type { CrashClient } from '../platform/platform';
import { platform } from '../platform/platform';
import { buildSettings } from './buildSettings';
import { scrub } from './scrub';

const scrubbed = <Report extends object>(report: Report) => scrub(report) as Report;

/** A build without an endpoint reports nothing. */
export function initializeCrashReporting(): void {
  const endpoint = buildSettings.CRASH_REPORTING_ENDPOINT;
  if (!endpoint) return;
  platform().crashReports.start({
    endpoint,
    environment: 'production',
    release: `brisquel-pc@${platform().identity.version}`,
    beforeSend: scrubbed,
    beforeBreadcrumb: scrubbed,
  });
}

/** The account's id is all that reports tell of the user; none when nobody is signed in. */
export function setCrashReportingUser(id?: string): void {
  platform().crashReports.setUser(id ?? null);
}

export const captureException: CrashClient['captureException'] = (error, context) =>
  platform().crashReports.captureException(error, context);

export function captureMainProcessTestError(): void {
  captureException(new Error('Brisquel crash reporting test: main process'));
}
