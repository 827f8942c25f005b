import { resolveRendererResourceUrl } from '../../app/media/resourceUrl';
import { wait } from '../../app/motion/wait';

type Address = string | null | undefined;

/** So long a poster that failed is left alone. */
export const POSTER_RETRY_MS = 30_000;

/** For the life of the window: every view of it shows the same posters again and again. */
const resolved = new Map<string, string>();
const inFlight = new Map<string, Promise<string | null>>();
const failedAt = new Map<string, number>();

async function load(address: string): Promise<string | null> {
  const usable = await resolveRendererResourceUrl(address).catch(() => null);
  if (usable) {
    resolved.set(address, usable);
    failedAt.delete(address);
  } else failedAt.set(address, Date.now());
  inFlight.delete(address);
  return usable;
}

/** The address under which the page can show a poster, if it is already known. */
export const cachedPoster = (address: Address): string | null => (address && resolved.get(address)) || null;

export async function resolvePoster(address: Address): Promise<string | null> {
  if (!address) return null;
  const known = resolved.get(address);
  if (known) return known;
  if (Date.now() - (failedAt.get(address) ?? Number.NEGATIVE_INFINITY) < POSTER_RETRY_MS) return null;
  const pending = inFlight.get(address) ?? load(address);
  inFlight.set(address, pending);
  return pending;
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
