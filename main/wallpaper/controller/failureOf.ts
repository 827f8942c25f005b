/** For a step whose failure doesn't keep the next one from its turn. */
export const failureOf = (step: Promise<unknown>): Promise<Error | null> =>
  step.then(
    () => null,
    (error: Error) => error,
  );
