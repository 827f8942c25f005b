/** A signal that aborts once nothing has moved for a while. */
export interface IdleLimit {
  readonly signal: AbortSignal;
  /** Something moved: the time begins anew. */
  readonly moved: () => void;
  readonly stop: () => void;
}

export function startIdleLimit(milliseconds: number, failure: string): IdleLimit {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(new Error(failure)), milliseconds);
  return {
    signal: controller.signal,
    moved: () => void timer.refresh(),
    stop: () => clearTimeout(timer),
  };
}
