import type { ServerAddresses } from './endpoint';

export interface GeneratedFile {
  readonly bytes: Uint8Array;
  readonly type: string;
}

/** A log as it came: only the makers' private key opens it. The texts are base64. */
export interface EncryptedLog {
  readonly algorithm: string;
  readonly key: string;
  readonly iv: string;
  readonly fileName: string;
  readonly file: string;
}

/** What somebody wrote to the makers. */
export interface Feedback {
  readonly accountId: number;
  readonly message: string;
  readonly source: string;
  readonly log: EncryptedLog | null;
}

/** What belongs to one running server: two servers in one process share nothing. */
export interface ServerState {
  /** The server's clock in milliseconds; tests may have moved it. */
  readonly now: () => number;
  /** The `content-server` folder of the project, where worlds and plugins lie. */
  readonly sourceFolder: string;
  /** Folder whose files the files host serves. */
  readonly filesFolder: string;
  /** More files of that host, made when they are asked for: path with its leading "/" → file. */
  readonly generatedFiles: Map<string, () => Promise<GeneratedFile>>;
  /** Oldest first. */
  readonly feedback: Feedback[];
  /** Known once the server listens; ask for it while answering, not while building the endpoints. */
  readonly addresses: () => ServerAddresses;
  /** A map from account id to one subject's data. A reset empties it; deleting an account drops its entry. */
  readonly perAccount: <Data>() => Map<number, Data>;
  /** For everything else that a reset must put back. */
  readonly onReset: (putBack: () => void) => void;
}

/** The server's own side of the state. */
export interface ServerStateOwner {
  readonly state: ServerState;
  readonly setAddresses: (addresses: ServerAddresses) => void;
  /** How far the server's clock stands from the machine's. */
  readonly moveClock: (offsetMs: number) => void;
  readonly forgetAccount: (accountId: number) => void;
  readonly reset: () => void;
}

export function createServerState(
  folders: { readonly sourceFolder: string; readonly filesFolder: string },
  machineTime: () => number,
): ServerStateOwner {
  const accountMaps: Map<number, unknown>[] = [];
  const resets: (() => void)[] = [];
  let addresses: ServerAddresses | null = null;
  let clockOffset = 0;

  return {
    state: {
      now: () => machineTime() + clockOffset,
      ...folders,
      generatedFiles: new Map(),
      feedback: [],
      addresses() {
        if (!addresses) throw new Error('The content server has no address before it listens.');
        return addresses;
      },
      perAccount<Data>() {
        const map = new Map<number, Data>();
        accountMaps.push(map);
        return map;
      },
      onReset: (putBack) => resets.push(putBack),
    },
    setAddresses: (known) => {
      addresses = known;
    },
    moveClock: (offsetMs) => {
      clockOffset = offsetMs;
    },
    forgetAccount: (accountId) => {
      for (const map of accountMaps) map.delete(accountId);
    },
    reset() {
      clockOffset = 0;
      for (const map of accountMaps) map.clear();
      for (const putBack of resets) putBack();
    },
  };
}
