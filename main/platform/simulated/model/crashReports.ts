/*
 * Collects crash reports in memory. An exception becomes an event, passes through the
 * application's `beforeSend` and lands in `sent` if that returns something. Breadcrumbs pass
 * through `beforeBreadcrumb` and accompany the events captured after them. Until `start` has set
 * the options, exceptions and breadcrumbs are dropped.
 */
import type { CrashBreadcrumb, CrashClient, CrashClientOptions, CrashEvent } from '../../platform';

type CaptureContext = Parameters<CrashClient['captureException']>[1];

export class SimulatedCrashReports implements CrashClient {
  readonly #onCrash: () => void;
  #breadcrumbs: CrashBreadcrumb[] = [];
  /** null until the application starts the client. */
  options: CrashClientOptions | null = null;
  user: string | null = null;
  /** Events that left the machine, as the application's own filter let them. */
  readonly sent: CrashEvent[] = [];

  constructor(onCrash: () => void) {
    this.#onCrash = onCrash;
  }

  start(options: CrashClientOptions): void {
    this.options = options;
  }

  captureException(error: unknown, context: CaptureContext = {}): void {
    if (!this.options) return;
    const { release, environment, beforeSend } = this.options;
    // Anything can be thrown, so other values are wrapped: the string `full` is reported with type
    // `Error` and value `full`.
    const { name, message } = error instanceof Error ? error : new Error(String(error));
    const event = beforeSend({
      release,
      environment,
      level: context.level ?? 'error',
      tags: context.tags ?? {},
      extra: context.extra ?? {},
      exception: { values: [{ type: name, value: message }] },
      breadcrumbs: this.#breadcrumbs,
      ...(this.user !== null && { user: { id: this.user } }),
    });
    if (event) this.sent.push(event);
  }

  setUser(id: string | null): void {
    this.user = id;
  }

  crash(): void {
    this.#onCrash();
  }

  /** The client notes by itself what happens before a crash. */
  leaveBreadcrumb(breadcrumb: CrashBreadcrumb): void {
    const kept = this.options?.beforeBreadcrumb(breadcrumb);
    // A new array each time, so an event built earlier keeps the breadcrumbs it was given.
    if (kept) this.#breadcrumbs = [...this.#breadcrumbs, kept];
  }
}
