/*
 * Turns a raw message from the frame into a report the player can act on, or null. Each field is
 * checked by type, because the sender may have put anything into it.
 */
import type { PluginMessage } from '../../app/sandbox/pluginDoor';
import { isRecord } from '../controls/ownControls';
import type { ClockManifest } from '../format';
import { type HostReport, RUNNING_FAILED } from '../host/protocol';

function readManifest(reported: unknown): ClockManifest | null {
  // Without a string id and a record of parameters the whole manifest is dropped; the other fields
  // fall back one by one, so an `introVersion` of 3 becomes null.
  if (!isRecord(reported) || typeof reported.id !== 'string' || !isRecord(reported.defaultParams)) return null;
  const { id, name, defaultParams, controls, fill, intro, introVersion, frameRate } = reported;
  return {
    id,
    ...(typeof name === 'string' && { name }),
    defaultParams,
    controls: isRecord(controls) ? controls : {},
    fill: fill === true,
    intro: intro === true,
    introVersion: introVersion === 1 || introVersion === 2 ? introVersion : null,
    frameRate: typeof frameRate === 'number' ? frameRate : null,
  };
}

/** Null for what means nothing to a player. The plugin itself can post in its host's name. */
export function readReport({ type, manifest: reported, message }: PluginMessage): HostReport | null {
  switch (type) {
    case 'host-ready':
    case 'ready':
      return { type };
    case 'manifest': {
      const manifest = readManifest(reported);
      return manifest && { type, manifest };
    }
    case 'error':
      // The text is never empty, since the player's remembered error starts as an empty string and
      // would swallow it.
      return { type, message: typeof message === 'string' && message !== '' ? message : RUNNING_FAILED };
    default:
      return null;
  }
}
