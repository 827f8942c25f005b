import type { SystemServices, Unsubscribe } from '../../platform';

export class SimulatedSystem implements SystemServices {
  readonly openedAddresses: string[] = [];
  readonly openedFiles: string[] = [];
  /** Text of the failure with which the next things don't open. */
  refusal: string | null = null;
  /** What hears a key while another program has the keyboard. Keys of the tab go to the page that has them. */
  readonly heldKeys = new Map<string, () => void>();
  readonly #onAddress: (address: string) => void;

  constructor(onAddress: (address: string) => void) {
    this.#onAddress = onAddress;
  }

  async openAddress(address: string): Promise<void> {
    if (this.refusal !== null) throw new Error(this.refusal);
    this.openedAddresses.push(address);
    this.#onAddress(address);
  }

  async openFile(path: string): Promise<string> {
    if (this.refusal !== null) return this.refusal;
    this.openedFiles.push(path);
    return '';
  }

  holdKey(key: string, listener: () => void): Unsubscribe {
    if (this.heldKeys.has(key)) return () => {};
    this.heldKeys.set(key, listener);
    return () => void this.heldKeys.delete(key);
  }
}
