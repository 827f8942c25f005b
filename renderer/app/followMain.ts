import type { BridgeMessages } from '../../shared/bridge';
import type { Events } from '../../shared/channels';

type Told<Event extends keyof Events> = Parameters<Events[Event]>[0];

/** Takes what the main process tells, and at first what it answers; what it tells meanwhile is newer. Returns what ends that. */
export function followMain<Event extends keyof Events>(
  event: Event,
  ask: (ipc: BridgeMessages) => Promise<Told<Event> | null>,
  take: (value: Told<Event>) => void,
  fail: (error: unknown) => void = () => {},
): () => void {
  const ipc = globalThis.desktopBridge?.ipc;
  if (!ipc) return () => {};
  let isOver = false;
  let isTold = false;
  const stopListening = ipc.on(event, ((value: Told<Event>) => {
    isTold = true;
    take(value);
  }) as Events[Event]);
  ask(ipc).then(
    (answer) => {
      if (!isOver && !isTold && answer !== null) take(answer);
    },
    (error) => {
      if (!isOver) fail(error);
    },
  );
  return () => {
    isOver = true;
    stopListening();
  };
}
