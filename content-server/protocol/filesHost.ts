/*
 * Answers GET and HEAD requests for files, taken from a folder or generated in memory. Both kinds
 * become a `Source` first, so that one path handles tags, ranges and sending for either. The order
 * of the checks decides the answer: method, existence, unchanged tag, range, and only then a body.
 * A path reaches the disk only after `findFile` has decoded and checked it.
 */
import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { extname, join, resolve, sep } from 'node:path';
import { Readable } from 'node:stream';
import { pipeline } from 'node:stream/promises';
import { sendAnswer } from './envelope';
import type { GeneratedFile, ServerState } from './serverState';

const types: Readonly<Record<string, string>> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.mov': 'video/quicktime',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.webm': 'video/webm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
  '.yml': 'text/yaml; charset=utf-8',
  '.zip': 'application/zip',
};

/** A file ready to be sent, wherever it comes from. */
interface Source {
  readonly size: number;
  readonly type: string;
  /**
   * Missing for generated files, which are therefore sent in full and never answered with 304.
   */
  readonly tag?: string;
  /**
   * Both offsets are inclusive, as in a Range header.
   */
  readonly read: (start: number, end: number) => Readable;
}

/** Serves one file of the folder, or a generated one; `path` as sent, percent-encoded. */
export async function answerFileRequest(
  { filesFolder, generatedFiles }: Pick<ServerState, 'filesFolder' | 'generatedFiles'>,
  path: string,
  response: ServerResponse,
): Promise<void> {
  const { method, headers } = response.req;
  if (method !== 'GET' && method !== 'HEAD') return sendAnswer(response, { refuse: 405 }, 'en');
  // Looked up by the path as sent, before any decoding, and preferred to a file of the same path
  // in the folder.
  const generated = await generatedFiles.get(path)?.();
  const source = generated ? openGenerated(generated) : await openFile(findFile(filesFolder, path));
  if (!source) return sendAnswer(response, { refuse: 404 }, 'en');

  const { size, type, tag } = source;
  const common = {
    'Access-Control-Allow-Origin': '*',
    'Accept-Ranges': 'bytes',
    'Content-Type': type,
    // Files are drawn anew while worlds are made, so every showing asks whether its picture still holds.
    'Cache-Control': 'no-cache',
    ...(tag ? { ETag: tag } : {}),
  };
  // Comes before the range: a client that already holds this state gets 304 even if it asked for a
  // part.
  if (tag && headers['if-none-match'] === tag) {
    response.writeHead(304, common).end();
    return;
  }
  // `If-Range` asks for a part only if the file is still the one the client began with. Otherwise
  // the whole file must be sent, or old and new bytes would be joined.
  const isRangeMeant = headers['if-range'] === undefined || headers['if-range'] === tag;
  const range = isRangeMeant ? readRange(headers.range, size) : null;
  if (range === 'unsatisfiable') {
    response.writeHead(416, { ...common, 'Content-Range': `bytes */${size}`, 'Content-Length': 0 }).end();
    return;
  }
  // For an empty file `end` is -1, which makes the length below come out as 0.
  const { start, end } = range ?? { start: 0, end: size - 1 };
  response.writeHead(range ? 206 : 200, {
    ...common,
    'Content-Length': end - start + 1,
    ...(range ? { 'Content-Range': `bytes ${start}-${end}/${size}` } : {}),
  });
  // HEAD gets the same headers as GET, length included. An empty file stops here too, since a
  // stream can't be given an end of -1.
  if (method === 'HEAD' || size === 0) {
    response.end();
    return;
  }
  // If the client leaves early, `pipeline` destroys the file stream, so no descriptor stays open,
  // and rejects; the caller has to expect that.
  await pipeline(source.read(start, end), response);
}

function openGenerated({ bytes, type }: GeneratedFile): Source {
  return {
    size: bytes.byteLength,
    type,
    // `subarray` excludes its end, hence the + 1. It is a view on the bytes, not a copy, and the
    // array around it makes them one chunk.
    read: (start, end) => Readable.from([bytes.subarray(start, end + 1)]),
  };
}

async function openFile(file: string | null): Promise<Source | null> {
  // A failed `stat` counts as no file, and so does a folder, so both end in 404.
  const info = file === null ? null : await stat(file).catch(() => null);
  if (!file || !info?.isFile()) return null;
  // The tag joins size and modification time in base 36, so it changes with either of them; for
  // ten bytes it starts with `"a-`.
  return {
    size: info.size,
    type: types[extname(file).toLowerCase()] ?? 'application/octet-stream',
    tag: `"${info.size.toString(36)}-${Math.round(info.mtimeMs).toString(36)}"`,
    read: (start, end) => createReadStream(file, { start, end }),
  };
}

/** The file that a path names, or null when it would lie outside the folder. */
export function findFile(folder: string, path: string): string | null {
  let name: string;
  try {
    // Decoding must come before the checks, so that `%2e%2e` and `%2f` are judged as the dots and
    // slashes they stand for. A malformed escape throws.
    name = decodeURIComponent(path);
  } catch {
    return null;
  }
  // The leading dot rules out `..` as well as hidden files. Backslash and colon have a meaning in
  // Windows paths, and file calls throw on a NUL.
  const isPlain = name.split('/').every((part) => !part.startsWith('.') && !/[\\:\0]/.test(part));
  const root = resolve(folder);
  const file = join(root, name);
  // With the separator, a sibling such as `public-old` doesn't pass for something inside `public`.
  return isPlain && file.startsWith(root + sep) ? file : null;
}

/** One range of bytes; null when the whole file is to be sent, as for several ranges at once. */
export function readRange(
  header: string | undefined,
  size: number,
): { readonly start: number; readonly end: number } | 'unsatisfiable' | null {
  // No header, or one of another form, leaves both undefined; an open side of the range is an
  // empty string.
  const [, from, to] = header?.match(/^bytes=(\d*)-(\d*)$/) ?? [];
  if (from === undefined || to === undefined || (from === '' && to === '')) return null;
  if (from === '') {
    // Without a start, the number counts from the end: `-3` of ten bytes gives 7 to 9, and `-30`
    // is held at 0.
    return Number(to) === 0 || size === 0 ? 'unsatisfiable' : { start: Math.max(0, size - Number(to)), end: size - 1 };
  }
  const start = Number(from);
  if (start >= size) return 'unsatisfiable';
  if (to !== '' && Number(to) < start) return null;
  // An open or too distant end becomes the last byte: `8-99` of ten bytes gives 8 to 9.
  return { start, end: to === '' ? size - 1 : Math.min(Number(to), size - 1) };
}
