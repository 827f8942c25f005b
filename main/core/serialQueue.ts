export type SerialQueue = <Result>(operation: () => Result | Promise<Result>) => Promise<Result>;

/** Runs operations one at a time, in the order they come; a failure concerns its own caller alone. */
export function createSerialQueue(): SerialQueue {
  let last: Promise<unknown> = Promise.resolve();
  return (operation) => {
    const run = last.then(operation);
    last = run.catch(() => {});
    return run;
  };
}
