/** The words in which a page hears that its call failed, or null. */
export const failureOf = (call: Promise<unknown>): Promise<string | null> =>
  call.then(
    () => null,
    (error: Error) => error.message.replace(/^Error invoking remote method '[a-z-]+': Error: /, ''),
  );
