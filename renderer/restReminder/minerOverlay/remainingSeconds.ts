import type { MinerOverlayState } from '../../../shared/channels';

/** Until the phase of the break ends, or its preview. */
export const remainingSeconds = ({ preview, status }: Pick<MinerOverlayState, 'preview' | 'status'>): number =>
  (preview ? status.previewRemainingMs : status.remainingMs) / 1000;
