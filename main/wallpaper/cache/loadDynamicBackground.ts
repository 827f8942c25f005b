import type { DynamicBackgroundLoadRequest } from '../../../shared/channels';

export interface DynamicBackgroundLoadResult {
  readonly buffer: Uint8Array;
  readonly sha256: string;
  /** An older file stands in for the one that was asked for. */
  readonly fallback: boolean;
}

export async function loadDynamicBackground(
  _request: DynamicBackgroundLoadRequest,
): Promise<DynamicBackgroundLoadResult> {
  throw new Error('not built');
}
