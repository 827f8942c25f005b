/** Codes of Node's client for requests that got no response. */
const SYSTEM_CODES: readonly string[] = [
  'EADDRNOTAVAIL',
  'EAI_AGAIN',
  'ECONNABORTED',
  'ECONNREFUSED',
  'ECONNRESET',
  'EHOSTDOWN',
  'EHOSTUNREACH',
  'ENETDOWN',
  'ENETUNREACH',
  'ENOTFOUND',
  'EPIPE',
  'ETIMEDOUT',
];

/** The web engine's own. A refused certificate isn't among them: another road must not get around it. */
const ENGINE_ERROR =
  /net::ERR_(ADDRESS_UNREACHABLE|CONNECTION_|DNS_|EMPTY_RESPONSE|HTTP2_PING_FAILED|INTERNET_DISCONNECTED|MANDATORY_PROXY_|NAME_|NETWORK_|PAC_|PROXY_CONNECTION_|QUIC_|SOCKET_|SOCKS_|TIMED_OUT|TUNNEL_)/;

const codeOf = (error: Error): string => ('code' in error && typeof error.code === 'string' ? error.code : '');

/** True when the request failed before a response arrived: names, connections, proxies and tunnels. */
export const isNetworkFailure = (error: unknown): boolean =>
  error instanceof Error && (SYSTEM_CODES.includes(codeOf(error)) || ENGINE_ERROR.test(error.message));

/** Node's client gives no message when every address of a host refuses. */
export const failureText = (error: unknown): string =>
  error instanceof Error ? error.message || codeOf(error) || error.name : String(error);
