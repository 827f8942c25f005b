/** Lets the page's wall clock run ahead of the machine's, as the desktop's does. */
export function createWallClock(): (offset: number) => void {
  const MachineDate = Date;
  let offset = 0;
  const now = () => MachineDate.now() + offset;
  const DesktopDate = new Proxy(MachineDate, {
    construct: (target, args, newTarget) => Reflect.construct(target, args.length === 0 ? [now()] : args, newTarget),
    apply: () => new MachineDate(now()).toString(),
    get: (target, name) => (name === 'now' ? now : Reflect.get(target, name)),
  });
  return (next) => {
    offset = next;
    if (offset !== 0) globalThis.Date = DesktopDate;
  };
}
