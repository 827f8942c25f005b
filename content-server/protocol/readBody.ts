import type { IncomingMessage } from 'node:http';

/** Feedback carries the logs; nothing else comes near this. */
const maxBytes = 64 * 1024 * 1024;

export class UnreadableBody extends Error {
  constructor(
    readonly status: 400 | 413,
    message: string,
  ) {
    super(message);
  }
}

export async function readBytes(request: IncomingMessage): Promise<Buffer> {
  const chunks: Buffer[] = [];
  let length = 0;
  // The socket must outlive a refused body, or the refusal never arrives.
  for await (const chunk of request.iterator({ destroyOnReturn: false }) as AsyncIterable<Buffer>) {
    length += chunk.length;
    if (length > maxBytes) throw new UnreadableBody(413, 'The request body is too large.');
    chunks.push(chunk);
  }
  return chunks.length === 1 && chunks[0] ? chunks[0] : Buffer.concat(chunks);
}

/** JSON as its value, a multipart form as `FormData`, nothing as undefined. */
export async function readBody(request: IncomingMessage): Promise<unknown> {
  const { 'content-length': length, 'transfer-encoding': encoding, 'content-type': type = '' } = request.headers;
  if (encoding === undefined && (length === undefined || length === '0')) return undefined;
  const bytes = await readBytes(request);
  if (bytes.length === 0) return undefined;
  try {
    if (type.startsWith('multipart/form-data')) {
      return await new Response(new Uint8Array(bytes), { headers: { 'content-type': type } }).formData();
    }
    return JSON.parse(bytes.toString());
  } catch {
    throw new UnreadableBody(400, 'The request body is neither JSON nor a form.');
  }
}
