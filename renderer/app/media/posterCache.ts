import { localLogger } from '../log/localLogger';
import { wait } from '../motion/wait';
import { downloadPicture, isRemoteResourceUrl } from './resourceUrl';

type Address = string | null | undefined;

/** So long a poster that failed is left alone. */
export const POSTER_RETRY_MS = 30_000;

/** What posters that nobody shows may take together. */
const SPARE_BYTES = 32 * 2 ** 20;

interface Poster {
  readonly src: string;
  readonly size: number;
}

/** All views of the window show the same posters again and again. Who was asked for last, comes last. */
const posters = new Map<string, Poster>();
const inFlight = new Map<string, Promise<string | null>>();
const failedAt = new Map<string, number>();
const viewers = new Map<string, Set<() => void>>();
let bytesInAll = 0;

/** A scroll calls this with every tile that leaves, and hardly ever in earnest. */
function releaseSpare(): void {
  if (bytesInAll <= SPARE_BYTES) return;
  const spare = [...posters].filter(([address]) => !viewers.has(address));
  let excess = spare.reduce((sum, [, { size }]) => sum + size, -SPARE_BYTES);
  for (const [address, { src, size }] of spare) {
    if (excess <= 0) return;
    posters.delete(address);
    URL.revokeObjectURL(src);
    bytesInAll -= size;
    excess -= size;
  }
}

async function load(address: string): Promise<string | null> {
  try {
    const poster = await downloadPicture(address);
    posters.set(address, poster);
    bytesInAll += poster.size;
    failedAt.delete(address);
    releaseSpare();
    for (const changed of viewers.get(address) ?? []) changed();
    return poster.src;
  } catch (error) {
    if (!failedAt.has(address)) localLogger.warn('resource', 'home media load failed', { src: address, error });
    failedAt.set(address, Date.now());
    return null;
  } finally {
    inFlight.delete(address);
  }
}

/** The address under which the page can show a poster, if it is already known. */
export function cachedPoster(address: Address): string | null {
  if (!isRemoteResourceUrl(address)) return address || null;
  return posters.get(address)?.src ?? null;
}

/** Tries at once what failed a moment ago, when `isAskedAgain`: there is reason to hope. */
export async function resolvePoster(address: Address, isAskedAgain = false): Promise<string | null> {
  if (!isRemoteResourceUrl(address)) return address || null;
  const known = posters.get(address);
  if (known) {
    posters.delete(address);
    posters.set(address, known);
    return known.src;
  }
  const isTooSoon = Date.now() - (failedAt.get(address) ?? Number.NEGATIVE_INFINITY) < POSTER_RETRY_MS;
  if (isTooSoon && !isAskedAgain) return null;
  const pending = inFlight.get(address) ?? load(address);
  inFlight.set(address, pending);
  return pending;
}

/** Keeps a poster for as long as it is shown; `changed` hears when it is there. Returns what ends it. */
export function holdPoster(address: string, changed: () => void): () => void {
  const own = viewers.get(address) ?? new Set();
  viewers.set(address, own.add(changed));
  return () => {
    own.delete(changed);
    if (own.size > 0) return;
    viewers.delete(address);
    releaseSpare();
  };
}

/** Also decodes it, so that it shows without an empty frame. */
export async function preparePoster(address: Address): Promise<string | null> {
  const usable = await resolvePoster(address);
  if (!usable || typeof Image === 'undefined') return null;
  const image = new Image();
  image.src = usable;
  return (
    image.decode?.().then(
      () => usable,
      () => null,
    ) ?? null
  );
}

/** Done when the job is, or after so many milliseconds; a job that fails first fails this too. */
export const within = (job: Promise<unknown>, ms: number): Promise<void> =>
  Promise.race([job, wait(ms)]).then(() => {});

/** Done when no poster is on its way any more. */
export async function postersArrived(): Promise<void> {
  while (inFlight.size > 0) await Promise.all(inFlight.values());
}
