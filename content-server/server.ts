/*
 * Starts a content server as three listeners on one host: HTTP for the API and the website, HTTP
 * for files, and HTTPS for the verification page and the collector. They share one movable clock,
 * one request log and one list of faults, all created in a single start call, so several servers
 * can run side by side. A request passes through `listen`, which splits its address, hands control
 * paths to the control, logs the rest and answers preflights; `guard` then runs the listener's own
 * answerer and turns what it throws into an answer. The addresses are handed to the shared state
 * once the ports are open, and a failed start closes whatever was opened.
 */
import { createServer, type IncomingMessage, type Server, type ServerResponse } from 'node:http';
import { createServer as createSecureServer } from 'node:https';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';
import { accountEndpoints } from './account/accountEndpoints';
import { createAccounts } from './account/accounts';
import { createBrowserCodes } from './account/browserCodes';
import { createEmailCodes } from './account/emailCodes';
import { contentEndpoints } from './endpoints/index';
import { type ApiHost, answerApiRequest, apiRoot } from './protocol/apiHost';
import { createLoopbackCertificate } from './protocol/certificate';
import { createCollector } from './protocol/collector';
import { answerControlRequest, controlRoot, type ServerControl } from './protocol/control';
import { sendAnswer, sendJson, sendPreflight } from './protocol/envelope';
import { createFaults, playFault } from './protocol/faults';
import { answerFileRequest } from './protocol/filesHost';
import { readLanguage } from './protocol/language';
import { readBytes, UnreadableBody } from './protocol/readBody';
import { createRequestLimit } from './protocol/requestLimit';
import { createRequestLog, type LogEntry } from './protocol/requestLog';
import { createRouter } from './protocol/router';
import { createServerState } from './protocol/serverState';
import { createSessions, type TokenLives } from './protocol/sessions';
import { createSignatureCheck } from './protocol/signature';
import { answerWebsiteRequest } from './website/website';

export interface ContentServerOptions {
  /** The key as text, the same that the application is built with. */
  readonly signatureSecret: string;
  /** The `content-server` folder of the project, where worlds and plugins lie. */
  readonly sourceFolder: string;
  /** Folder whose files the files host serves; `files` in the source folder when left out. */
  readonly filesFolder?: string;
  /** Folder of the @fontsource packages; without it the server's own pages use the system's faces. */
  readonly fontsFolder?: string;
  /**
   * The loopback address when left out, so that other machines can't reach the server.
   */
  readonly host?: string;
  /** 0, the default, takes any free port. */
  readonly apiPort?: number;
  readonly filesPort?: number;
  readonly securePort?: number;
  /** For pages that are built without a key. */
  readonly allowUnsigned?: boolean;
  /**
   * Laid over the defaults, so one life can be changed without naming the other.
   */
  readonly tokenLives?: Partial<TokenLives>;
  /** Requests per minute and pauses between e-mail codes. */
  readonly hasLimits?: boolean;
  /** The machine's time in milliseconds. */
  readonly now?: () => number;
  /** Where e-mail codes go; without it they can only be asked for. */
  readonly onEmailCode?: (email: string, code: string) => void;
  /** The scheme of the application's links, "brisquel" when left out. */
  readonly linkScheme?: string;
}

export interface ServerUrls {
  readonly apiUrl: string;
  readonly filesUrl: string;
  /**
   * The same address as `apiUrl`: that listener answers paths outside the API with website pages.
   */
  readonly websiteUrl: string;
  /** HTTPS, with a certificate of the server's own. */
  readonly verificationUrl: string;
  /** HTTPS: takes any POST as the analytics and crash-reporting services would. */
  readonly collectorUrl: string;
  /** SHA-256 of the certificate's public key in base64, for `--ignore-certificate-errors-spki-list`. */
  readonly certificateKeyHash: string;
}

export interface ContentServer extends ServerUrls {
  /** PEM, for clients that take a certificate to trust. */
  readonly certificate: string;
  /**
   * The same object that answers requests below the control's path, so calls in the process and
   * over HTTP have the same effect.
   */
  readonly control: ServerControl;
  /**
   * Cuts open connections instead of waiting for them, and resolves when the three listeners are
   * closed.
   */
  readonly close: () => Promise<void>;
}

/**
 * 15 minutes are 900,000 ms, and 30 days are 2,592,000,000 ms.
 */
const defaultLives: TokenLives = { accessMs: 15 * 60_000, refreshMs: 30 * 24 * 3600_000 };

/**
 * Gets the log entry for its path and method, already split from the query. It may throw, since it
 * runs inside `guard`.
 */
type Answerer = (request: IncomingMessage, response: ServerResponse, entry: LogEntry) => Promise<void>;

export async function startContentServer(options: ContentServerOptions): Promise<ContentServer> {
  const { host = '127.0.0.1', now: machineTime = Date.now, hasLimits = false, linkScheme = 'brisquel' } = options;
  const { sourceFolder, filesFolder = join(sourceFolder, 'files') } = options;
  const owner = createServerState({ sourceFolder, filesFolder }, machineTime);
  const { state } = owner;
  // The clock that the control can move, as opposed to `machineTime`. Sessions, codes, signatures,
  // limits and the log all read this one, so a single move reaches them together.
  const { now } = state;
  // Read through a function at every signature check, so a change by the control counts from the
  // next request on.
  let isTimeChecked = true;

  const accounts = createAccounts();
  const sessions = createSessions(now, { ...defaultLives, ...options.tokenLives });
  const emailCodes = createEmailCodes(now, options.onEmailCode ?? (() => {}));
  const browserCodes = createBrowserCodes(now);
  const signatures = createSignatureCheck(options.signatureSecret, now, () => isTimeChecked);
  const faults = createFaults();
  const log = createRequestLog();
  const collector = createCollector(now);
  const { forgetAccount } = owner;

  const api: ApiHost = {
    state,
    findEndpoint: createRouter([
      ...accountEndpoints({
        accounts,
        sessions,
        emailCodes,
        browserCodes,
        isCodePaced: hasLimits,
        linkScheme,
        forgetAccount,
      }),
      ...contentEndpoints(state),
    ]),
    signatures,
    allowUnsigned: options.allowUnsigned ?? false,
    sessions,
    findAccount: accounts.find,
    faults,
    takeRequest: hasLimits ? createRequestLimit(now) : null,
  };

  const control: ServerControl = {
    addFault: faults.add,
    // `expireAccess` runs out the access token; the other actions end the session, and differ in
    // the reason that is recorded for it.
    changeSession(userId, action) {
      if (action === 'expireAccess') sessions.expireAccess(userId);
      else sessions.end(userId, action === 'replace' ? 'replaced' : 'revoked');
    },
    lastCode: (email) => emailCodes.lastCode(email.trim().toLowerCase()),
    requests: log.read,
    deliveries: collector.read,
    // A copy, so that a list already handed out doesn't grow with later feedback.
    feedback: () => [...state.feedback],
    changeClock(change) {
      // Starts from the given time, or else from the clock as it stands, so advances add up: two
      // of 3,600,000 ms leave it two hours ahead. With both fields given, the advance counts from
      // the new time. An empty change moves nothing.
      const moved = (change.now ?? now()) + (change.advanceMs ?? 0);
      // What is handed over is the distance to the machine's time, so the clock goes on running
      // after a move.
      owner.moveClock(moved - machineTime());
      isTimeChecked = change.isTimeChecked ?? isTimeChecked;
      return { now: now() };
    },
    reset() {
      isTimeChecked = true;
      for (const part of [sessions, emailCodes, browserCodes, faults, log, collector]) part.clear();
      accounts.reset();
      // Without this, nonces used before the reset would still be remembered by the signature
      // check.
      signatures.forgetNonces();
      owner.reset();
    },
  };

  async function answerPage(response: ServerResponse, entry: LogEntry): Promise<void> {
    const language = readLanguage(entry.headers);
    const isRead = entry.method === 'GET' || entry.method === 'HEAD';
    // Null stands for "no such page" as well as for a method that doesn't read; both become a 404
    // in the reader's language.
    const page = isRead ? await answerWebsiteRequest(entry.path, language, options.fontsFolder ?? null) : null;
    sendAnswer(response, page ?? { refuse: 404 }, language);
  }

  /** Logs the request, answers preflights, and turns a failure into an answer. */
  function listen(answer: Answerer) {
    return (request: IncomingMessage, response: ServerResponse) => {
      const { method = 'GET', url = '/', headers } = request;
      // Splits at the first question mark: `/a?b=1?c` gives the path `/a` and the query `b=1?c`.
      // The path keeps its percent escapes.
      const queryStart = url.indexOf('?');
      const path = queryStart < 0 ? url : url.slice(0, queryStart);
      const query = queryStart < 0 ? '' : url.slice(queryStart + 1);
      // Comes before the log and the preflights on purpose of order: control requests never show
      // up among the logged ones, and an OPTIONS request to the control gets no preflight answer
      // from here.
      if (path.startsWith(controlRoot)) {
        void guard(response, async () => {
          sendAnswer(response, await answerControlRequest(control, request, path, query), 'en');
        });
        return;
      }
      // Logged on arrival with status 0, which is replaced when the answer has been sent. A
      // dropped connection never finishes its response, so its entry stays at 0.
      const entry = log.add({ at: now(), method, path, query, headers, signature: 'notChecked', status: 0 });
      response.once('finish', () => {
        entry.status = response.statusCode;
      });
      // Preflights end here, so they use up no faults and meet no signature check or request
      // limit.
      if (method === 'OPTIONS') sendPreflight(response);
      else void guard(response, () => answer(request, response, entry));
    };
  }

  const apiServer = createServer(
    listen(async (request, response, entry) => {
      // The added slash keeps out paths that merely begin with the same letters. API requests find
      // their faults through `api`; website pages on this listener take none.
      if (entry.path.startsWith(`${apiRoot}/`)) await answerApiRequest(api, request, response, entry);
      else await answerPage(response, entry);
    }),
  );
  const filesServer = createServer(
    listen(async (_request, response, { method, path }) => {
      // `playFault` tells whether it has dealt with the request. If not, as after a mere delay,
      // the file is served as usual.
      const fault = faults.take(method, path);
      if (fault && (await playFault(fault, response))) return;
      await answerFileRequest(state, path, response);
    }),
  );
  // Uses the real time and not the movable clock, because clients check a certificate's validity
  // against their own time.
  const certificate = createLoopbackCertificate(Date.now());
  const secureServer = createSecureServer(
    certificate,
    listen(async (request, response, entry) => {
      const fault = faults.take(entry.method, entry.path);
      if (fault && (await playFault(fault, response))) return;
      // A POST to any path counts as a delivery and is answered with an empty record; other
      // methods get a page, such as the verification page.
      if (entry.method !== 'POST') return answerPage(response, entry);
      collector.add(entry.path, await readBytes(request), request.headers['content-encoding']);
      sendJson(response, 200, {});
    }),
  );

  const servers = [apiServer, filesServer, secureServer];
  // A busy client would send its next request on a connection that is being closed, and fail.
  for (const server of servers) server.keepAliveTimeout = 0;
  const close = async () => {
    await Promise.all(servers.map(closeServer));
  };
  try {
    const apiUrl = `http://${host}:${await openPort(apiServer, host, options.apiPort)}`;
    const filesUrl = `http://${host}:${await openPort(filesServer, host, options.filesPort)}`;
    const secureUrl = `https://${host}:${await openPort(secureServer, host, options.securePort)}`;
    // Has to wait for the ports: with port 0 the real numbers are known only after listening has
    // begun.
    owner.setAddresses({ api: apiUrl, files: filesUrl });
    return {
      apiUrl,
      filesUrl,
      websiteUrl: apiUrl,
      verificationUrl: `${secureUrl}/verify/`,
      collectorUrl: secureUrl,
      certificateKeyHash: certificate.publicKeyHash,
      certificate: certificate.cert,
      control,
      close,
    };
  } catch (error) {
    // A taken port may turn up after other listeners have opened. They would keep the process
    // alive, and the caller gets no `close` to end them.
    await close();
    throw error;
  }
}

/**
 * Catches what an answerer throws, which is why `listen` needn't await it. Unreadable bodies carry
 * their own status and message; anything unexpected is logged and becomes a 500.
 */
async function guard(response: ServerResponse, answer: () => Promise<void>): Promise<void> {
  try {
    await answer();
  } catch (error) {
    // Nobody is left to read an answer, so this is tested before anything is sent or logged.
    if (isHungUp(error)) return;
    const language = readLanguage(response.req.headers);
    if (error instanceof UnreadableBody) {
      sendAnswer(response, { refuse: error.status, message: error.message }, language);
      return;
    }
    console.error('The content server failed to answer:', error);
    // Once the headers are out the status can't change; breaking the connection at least shows the
    // client that the answer is incomplete.
    if (response.headersSent) response.destroy();
    else sendAnswer(response, { refuse: 500 }, language);
  }
}

/** A player that has seen enough, or a window that closed, leaves in the middle; that is no failure. */
function isHungUp(error: unknown): boolean {
  // Node's streams give the first code when the other end closes before the data is through; the
  // second means that the connection was reset.
  const code = (error as NodeJS.ErrnoException).code;
  return code === 'ERR_STREAM_PREMATURE_CLOSE' || code === 'ECONNRESET';
}

/**
 * Resolves with the port in use, which for 0 is the one that the system picked.
 */
function openPort(server: Server, host: string, port = 0): Promise<number> {
  return new Promise((resolve, reject) => {
    // A taken port is reported as an event and not to the callback. The listener is removed on
    // success, as it belongs to the start alone.
    server.once('error', reject);
    server.listen(port, host, () => {
      server.off('error', reject);
      resolve((server.address() as AddressInfo).port);
    });
  });
}

/**
 * Resolves even for a server that never listened: `close` then passes an error to its callback,
 * which is ignored here. The clean-up after a failed start relies on that.
 */
function closeServer(server: Server): Promise<void> {
  return new Promise((resolve) => {
    server.close(() => resolve());
    // `close` stops new connections first but waits for the open ones, so a long download would
    // hold it up if it weren't cut off.
    server.closeAllConnections();
  });
}
