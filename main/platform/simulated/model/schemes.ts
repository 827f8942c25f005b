/*
 * Keeps one table of schemes and their answer functions, filled in two phases that the readiness
 * callback separates: declaring throws once it gives true, serving throws until then. Requests
 * read the same table.
 */
import type { PrivateSchemes, SchemeRequest, SchemeResponse } from '../../platform';

type Answer = (request: SchemeRequest) => Promise<SchemeResponse>;

export class SimulatedSchemes implements PrivateSchemes {
  readonly #isReady: () => boolean;
  readonly #answers = new Map<string, Answer | null>();

  constructor(isReady: () => boolean) {
    this.#isReady = isReady;
  }

  declare(scheme: string): void {
    if (this.#isReady()) throw new Error(`"${scheme}" must be declared before the application is ready.`);
    // Null holds the place of a declared scheme until it is served; until then a request for it
    // fails like one for an unknown scheme.
    this.#answers.set(scheme, null);
  }

  serve(scheme: string, answer: Answer): void {
    if (!this.#isReady()) throw new Error(`"${scheme}" can be served only when the application is ready.`);
    this.#answers.set(scheme, answer);
  }

  declared(): readonly string[] {
    return [...this.#answers.keys()];
  }

  /** A frame of a page asks for an address. */
  async request({ address, method = 'GET', headers = {} }: Partial<SchemeRequest> & { address: string }) {
    const answer = this.#answers.get(new URL(address).protocol.slice(0, -1));
    if (!answer) throw new Error('ERR_UNKNOWN_URL_SCHEME');
    return answer({ address, method, headers });
  }
}
