/** Does the work once and gives everybody the same answer; after a failure the next one who asks tries again. */
export function sharedPromise<T>(work: () => Promise<T>): () => Promise<T> {
  let shared: Promise<T> | null = null;
  return () => {
    shared ??= work().catch((error) => {
      shared = null;
      throw error;
    });
    return shared;
  };
}
