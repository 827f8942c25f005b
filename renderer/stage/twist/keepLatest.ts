interface Held<Result> {
  readonly key: string;
  readonly job: Promise<Result>;
}

/**
 * One request for all who ask under the same key. A new key replaces it; a failure, and an answer that nobody can use,
 * are forgotten, so that the next one asks again.
 */
export function keepLatest<Result>(
  load: () => Promise<Result>,
  isUsable: (result: Result) => boolean = () => true,
): (key: string) => Promise<Result> {
  let held: Held<Result> | null = null;
  return (key) => {
    if (held?.key === key) return held.job;
    const latest: Held<Result> = { key, job: load() };
    held = latest;
    const forget = () => {
      if (held === latest) held = null;
    };
    latest.job.then((result) => isUsable(result) || forget()).catch(forget);
    return latest.job;
  };
}
