import type { Bytes, ReminderAnimation } from '../../../shared/channels';

export type AssetFile = Pick<ReminderAnimation, 'revision' | 'fileUrl' | 'sha256'>;

/** A scene's script or a fish's picture, from the disk or the content server, and always just what its hash says. */
export async function loadAsset(id: string, _file: AssetFile, kind: 'js' | 'png'): Promise<Bytes> {
  throw new Error(`No ${kind} of ${id} yet.`);
}
