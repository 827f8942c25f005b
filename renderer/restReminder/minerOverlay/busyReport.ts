import { tellMain } from './askMain';

/** Tells the main process while this display's miner is carried or on his way back: the break waits for him. */
export interface BusyReport {
  /** The main process refused: nobody picks him up before he stands again. */
  readonly isLocked: boolean;
  follow(isBusy: boolean): void;
  /** Nobody can hold him any more. */
  free(): void;
  /** Late answers count no more. */
  end(): void;
}

export function createBusyReport(onRefused: () => void): BusyReport {
  let isReported = false;
  let isLocked = false;
  let latest = 0;

  async function report(isBusy: boolean): Promise<void> {
    isReported = isBusy;
    latest += 1;
    const own = latest;
    const isAccepted = await tellMain('fly-miner-input', isBusy ? 'busy' : 'free');
    if (!isBusy || isAccepted !== false || own !== latest) return;
    isReported = false;
    isLocked = true;
    onRefused();
  }

  return {
    get isLocked() {
      return isLocked;
    },
    follow(isBusy) {
      if (!isBusy) isLocked = false;
      if (!isLocked && isBusy !== isReported) void report(isBusy);
    },
    free() {
      if (isReported) void report(false);
    },
    end() {
      latest += 1;
    },
  };
}
