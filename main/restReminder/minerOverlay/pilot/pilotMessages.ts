/*
 * Gives pages that show a sandboxed scene its script, and takes their word when a scene has
 * failed. Both ways begin with the overlay: the page's scene and session are compared with its
 * state before any script leaves, and a failure counts only if the overlay accepts it for that
 * session. The returned function removes the handlers again.
 */
import { assetPath } from '../../../core/assets';
import { captureException } from '../../../core/crashReports';
import { log } from '../../../core/log';
import { handle } from '../../../core/messages';
import type { Unsubscribe } from '../../../platform/platform';
import { loadAsset } from '../../catalog/loadAsset';
import type { MinerOverlay } from '../createMinerOverlay';
import { readSceneSource } from './readSceneSource';

/**
 * Reason and detail come from the page and may be of any type or length, so they are checked and
 * cut before they are logged.
 */
const LONGEST_REASON = 80;
const LONGEST_DETAIL = 200;

/** The scripts of scenes that run in frames, and what went wrong with them. Returns what ends that. */
export function registerPilotIpc(overlay: Pick<MinerOverlay, 'state' | 'remoteSource' | 'failed'>): Unsubscribe {
  const stops = [
    handle('fly-miner-source', async ({ page }, scene, session) => {
      // A request left over from an earlier session fails here even if it names the right scene.
      const state = overlay.state(page);
      if (state?.driver !== 'sandbox' || state.scene !== scene || state.session !== session) {
        throw new Error('Invalid rest scene request');
      }
      // Without a remote source, or with one that lacks its URL or hash, the script comes from the
      // application's own assets.
      const remote = overlay.remoteSource();
      if (!remote?.fileUrl || !remote.sha256) return readSceneSource(assetPath(), state.scene);
      const { key, revision, fileUrl, sha256 } = remote;
      return new TextDecoder().decode(await loadAsset(key, { revision, fileUrl, sha256 }, 'js'));
    }),
    handle('fly-miner-fallback', ({ page }, session, reason, detail) => {
      const state = overlay.failed(page, session);
      if (!state) return;
      const report = {
        key: state.scene,
        revision: state.revision,
        session: state.session,
        reason: typeof reason === 'string' ? reason.slice(0, LONGEST_REASON) : 'unknown',
        stage: state.stage,
        primary: state.primary,
      };
      // The detail goes to the log alone; the crash report gets only the fields of the report.
      const shownDetail = typeof detail === 'string' ? detail.slice(0, LONGEST_DETAIL) : '';
      log.warn('[rest-scene] fallback', { ...report, detail: shownDetail });
      captureException(new Error('Rest scene sandbox fallback'), {
        level: 'warning',
        tags: { soft_assert: 'rest_scene.sandbox' },
        extra: report,
      });
    }),
    handle('fly-miner-pilot', () => {
      throw new Error('Invalid developer settings window');
    }),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}
