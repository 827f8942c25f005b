import { vi } from 'vitest';

/** Tests talk to real servers and load whole pages, on machines that may be busy with other things. */
const PATIENCE_MS = 60_000;

/** By itself it gives up after a second. */
const { waitFor } = vi;
vi.waitFor = (callback, options = {}) =>
  waitFor(callback, typeof options === 'number' ? options : { timeout: PATIENCE_MS, ...options });
