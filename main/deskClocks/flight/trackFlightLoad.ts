/*
 * Notes how the flight's page comes up and tells when it is ready. In the usual case the flight
 * disposes of it and handles the surface itself. If the page was too slow, observing goes on with
 * the surface hidden, and this code then takes over its removal.
 */
import { listen } from '../../core/messages';
import { platform } from '../../platform/platform';
import type { PlacementFlight } from './openFlight';
import type { PlacementReport } from './placementReport';
import { sessionLifetime } from './sessionLifetime';

const PATIENCE_MS = 8000;

export interface FlightLoad {
  /** Resolves when the flight's page can be spoken to. */
  readonly ready: Promise<void>;
  readonly dispose: () => void;
  /** For a page that came too late: waits out of sight until it is there, notes when that was, and removes it. */
  readonly observeLate: () => void;
}

export function trackFlightLoad({ owner, surface }: PlacementFlight, report: PlacementReport): FlightLoad {
  // Separate from the flight's session, whose end would otherwise take these listeners away just
  // when a late page is to be observed.
  const session = sessionLifetime();
  const { page } = surface;
  const ready = new Promise<void>((resolve) => {
    session.listen(
      page.on('load-started', () => report.mark('start')),
      page.on('document-ready', () => report.mark('domReady')),
      page.on('load-finished', () => report.mark('finishLoad')),
      listen('desk-place-ready', (sender) => {
        if (sender.page !== page) return;
        report.mark('ready');
        resolve();
      }),
    );
  });

  function end(): void {
    // First of all, so that destroying the surface below doesn't set off its 'closed' listener and
    // come back here.
    session.dispose();
    report.late();
    if (!surface.isDestroyed) surface.destroy();
  }

  return {
    ready,
    dispose: session.dispose,
    observeLate() {
      // A window that is gone already won't report closing, so there is nothing to wait for.
      if (owner.isDestroyed || surface.isDestroyed) return end();
      surface.hide();
      session.listen(
        owner.on('closed', end),
        surface.on('closed', end),
        page.on('gone', end),
        platform().application.on('before-quit', end),
      );
      session.after(PATIENCE_MS, end);
      // Ending the session rejects this wait; the empty handler keeps that from becoming an
      // unhandled rejection.
      session.guard(ready).then(end, () => {});
    },
  };
}
