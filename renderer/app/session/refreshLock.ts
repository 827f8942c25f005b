import { localLogger } from '../log/localLogger';

const LOCK_NAME = 'brisquel-auth-refresh';

/** Lets one window at a time refresh the tokens that all windows share. */
export async function withRefreshLock<Result>(job: () => Promise<Result>): Promise<Result> {
  let hasStarted = false;
  const run = (locked: boolean) => {
    hasStarted = true;
    localLogger.info('auth', '开始刷新', { locked });
    return job();
  };
  try {
    return await navigator.locks.request(LOCK_NAME, () => run(true));
  } catch (error) {
    if (hasStarted) throw error;
    // No locks here: the worst that can happen is a second refresh call.
    return run(false);
  }
}
