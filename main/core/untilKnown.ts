const FIRST_PAUSE_MS = 100;
const LONGEST_PAUSE_MS = 480_000;

/**
 * Asks until there is an answer other than null, after pauses that double. For files that are read once: virus scanners
 * and backups keep them to themselves for a while, above all when the machine has just started.
 */
export async function untilKnown<Answer>(ask: () => Answer | null | Promise<Answer | null>): Promise<Answer> {
  for (let pauseMs = FIRST_PAUSE_MS; ; pauseMs = Math.min(2 * pauseMs, LONGEST_PAUSE_MS)) {
    const answer = await ask();
    if (answer !== null) return answer;
    await new Promise<void>((resolve) => void setTimeout(resolve, pauseMs).unref());
  }
}
