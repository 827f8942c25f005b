import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { type ContentServer, type ContentServerOptions, startContentServer } from '../server';
import { createSignedClient, type SignedClient, type SignedClientOptions } from './signedClient';

export interface TestServer extends ContentServer {
  /** Speaks English and is signed out. */
  readonly client: SignedClient;
  readonly newClient: (options?: Partial<SignedClientOptions>) => SignedClient;
}

export const testSecret = '0123456789abcdef'.repeat(4);

/** A server of the test's own on free ports. Its clients follow its clock; closing it closes them too. */
export async function startTestServer(options: Partial<ContentServerOptions> = {}): Promise<TestServer> {
  const { now = Date.now } = options;
  const server = await startContentServer({
    signatureSecret: testSecret,
    sourceFolder: join(dirname(fileURLToPath(import.meta.url)), '..'),
    ...options,
  });
  const clients: SignedClient[] = [];
  const newClient = (clientOptions: Partial<SignedClientOptions> = {}) => {
    const client = createSignedClient({ apiUrl: server.apiUrl, secret: testSecret, now, ...clientOptions });
    clients.push(client);
    return client;
  };
  return {
    ...server,
    client: newClient(),
    newClient,
    close: async () => {
      for (const client of clients) client.close();
      await server.close();
    },
  };
}

/** Goes the whole way of an e-mail sign-in and keeps the token in the client. */
export async function signIn(
  server: Pick<ContentServer, 'control'>,
  client: SignedClient,
  email = 'ann@example.com',
): Promise<string> {
  const challenge = await client.post<{ flowId: string; flowSecret: string }>('/auth/email/code/challenge', { email });
  const { flowId, flowSecret } = challenge.data;
  await client.post('/auth/email/code', { email, flowId, flowSecret, turnstileToken: 'passed-the-check' });
  const code = server.control.lastCode(email);
  const login = await client.post<{ token: string; refreshToken: string }>('/auth/email/code/login', { email, code });
  client.token = login.data.token;
  return login.data.refreshToken;
}
