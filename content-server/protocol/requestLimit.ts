const windowMs = 60_000;
const requestsPerWindow = 600;

/** Seconds that a client address has to wait, or 0 when its request may pass. */
export type TakeRequest = (clientAddress: string) => number;

export function createRequestLimit(now: () => number): TakeRequest {
  let started = now();
  const counts = new Map<string, number>();
  return (clientAddress) => {
    const time = now();
    // A clock moved back would keep the window open for ever.
    if (time >= started + windowMs || time < started) {
      started = time;
      counts.clear();
    }
    const count = (counts.get(clientAddress) ?? 0) + 1;
    counts.set(clientAddress, count);
    return count > requestsPerWindow ? (started + windowMs - time) / 1000 : 0;
  };
}
