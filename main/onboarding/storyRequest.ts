import { readFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import type { SchemeRequest, SchemeResponse } from '../platform/platform';

/** Both come from the build, which knows the site. */
declare const __STORY_FILES__: readonly string[];
declare const __STORY_SCRIPT_HASH__: string;

const STORY_FILES: ReadonlySet<string> = new Set(__STORY_FILES__);

const STORY_CONTENT_TYPES: Readonly<Record<string, string>> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'application/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.webp': 'image/webp',
  '.mp4': 'video/mp4',
  '.png': 'image/png',
};

const STORY_CONTENT_POLICY = [
  "default-src 'none'",
  `script-src 'self' 'sha256-${__STORY_SCRIPT_HASH__}'`,
  "style-src 'self' 'unsafe-inline'",
  "font-src 'self' data:",
  "img-src 'self' data: blob:",
  "media-src 'self'",
  "frame-src 'self'",
  "base-uri 'none'",
  "form-action 'none'",
].join('; ');

const NOT_FOUND: SchemeResponse = { status: 404, headers: {}, body: null };

/** First and last byte of the one range that is asked for; null when the file has no such bytes. */
function readRange(range: string, size: number): readonly [start: number, end: number] | null {
  const [, from, to] = /^bytes=(\d*)-(\d*)$/.exec(range) ?? [];
  if (from === undefined || to === undefined) return null;
  // Without a first byte, the second number counts from the end.
  const start = from ? Number(from) : Math.max(0, size - Number(to));
  const end = from && to ? Math.min(Number(to), size - 1) : size - 1;
  return Number.isSafeInteger(start) && start <= end && start < size ? [start, end] : null;
}

/** Answers a frame that asks for a file of the story site, which lies in `folder`. */
export async function answerStoryRequest(
  { address, method, headers }: SchemeRequest,
  folder: string,
): Promise<SchemeResponse> {
  const [, path = ''] = /^bq-onboarding:\/\/story\/([^?#]*)/.exec(address) ?? [];
  if (method !== 'GET' || !STORY_FILES.has(path)) return NOT_FOUND;
  const file = await readFile(join(folder, path)).catch(() => null);
  if (!file) return NOT_FOUND;

  const size = file.length;
  const own = {
    'Content-Type': STORY_CONTENT_TYPES[extname(path)] ?? '',
    'Content-Length': String(size),
    'Accept-Ranges': 'bytes',
    'Content-Security-Policy': STORY_CONTENT_POLICY,
    'X-Content-Type-Options': 'nosniff',
  };
  const asked = new Headers(headers).get('range');
  if (asked === null) return { status: 200, headers: own, body: file };
  const range = readRange(asked, size);
  if (!range) return { status: 416, headers: { 'Content-Range': `bytes */${size}` }, body: null };
  const [start, end] = range;
  return {
    status: 206,
    headers: { ...own, 'Content-Range': `bytes ${start}-${end}/${size}`, 'Content-Length': String(end - start + 1) },
    body: file.subarray(start, end + 1),
  };
}
