export interface MinerElements {
  readonly root: HTMLElement;
  readonly canvas: HTMLCanvasElement;
  /** The handle on the miner. */
  readonly hit: HTMLElement;
  readonly hint: HTMLElement;
  readonly skip: HTMLElement;
  readonly farewell: HTMLElement;
  readonly shop: HTMLElement;
  readonly bubble: HTMLElement;
  readonly countdown: HTMLElement;
  /** How long the break lasts, for those who can't see it. */
  readonly sign: HTMLElement;
  readonly later: HTMLElement;
  readonly now: HTMLElement;
}

/** The parts of a miner's page, found by their classes. */
export function minerElements(root: HTMLElement): MinerElements {
  function find<Found extends HTMLElement>(name: string): Found {
    const found = root.querySelector<Found>(`.miner-${name}`);
    if (!found) throw new Error(`The miner's page lacks its ${name}`);
    return found;
  }
  return {
    root,
    canvas: find('pixels'),
    hit: find('hit'),
    hint: find('hint'),
    skip: find('skip'),
    farewell: find('farewell'),
    shop: find('shop'),
    bubble: find('bubble'),
    countdown: find('countdown'),
    sign: find('sign'),
    later: find('later'),
    now: find('now'),
  };
}
