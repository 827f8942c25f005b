import type { SystemServices } from '../../platform';

export class SimulatedSystem implements SystemServices {
  readonly openedAddresses: string[] = [];
  readonly openedFiles: string[] = [];
  /** Text of the failure with which the next things don't open. */
  refusal: string | null = null;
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
}
