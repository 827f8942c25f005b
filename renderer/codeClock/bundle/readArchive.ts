import { Inflate, strFromU8 } from 'fflate';

const MOST_FILES = 1000;
const MOST_BYTES = 32 * 2 ** 20;
/** Unfolds to a thousand times as much at most: so far may a file go beyond its size before it is stopped. */
const PIECE = 4096;

const DIRECTORY_END = 0x06054b50;
const LONGEST_COMMENT = 0xffff;
const UTF8_NAME = 0x800;
const STORED = 0;
const DEFLATED = 8;

interface PackedFile {
  readonly name: string;
  readonly method: number;
  readonly packed: Uint8Array;
  /** As the directory says. */
  readonly size: number;
}

const invalid = () => new Error('invalid zip data');
export const tooLarge = () => new Error('时钟文件过大');

function findDirectoryEnd(view: DataView): number {
  const last = view.byteLength - 22;
  for (let at = last; at >= Math.max(0, last - LONGEST_COMMENT); at -= 1) {
    if (view.getUint32(at, true) === DIRECTORY_END) return at;
  }
  throw invalid();
}

function readDirectory(archive: Uint8Array): readonly PackedFile[] {
  const view = new DataView(archive.buffer, archive.byteOffset, archive.byteLength);
  const short = (at: number) => view.getUint16(at, true);
  const long = (at: number) => view.getUint32(at, true);
  const end = findDirectoryEnd(view);
  const files: PackedFile[] = [];
  let entry = long(end + 16);
  for (let left = short(end + 10); left > 0; left -= 1) {
    const nameEnd = entry + 46 + short(entry + 28);
    const header = long(entry + 42);
    const start = header + 30 + short(header + 26) + short(header + 28);
    files.push({
      name: strFromU8(archive.subarray(entry + 46, nameEnd), (short(entry + 8) & UTF8_NAME) === 0),
      method: short(entry + 10),
      packed: archive.subarray(start, start + long(entry + 20)),
      size: long(entry + 24),
    });
    entry = nameEnd + short(entry + 30) + short(entry + 32);
  }
  return files;
}

function unpack({ method, packed, size }: PackedFile): Uint8Array {
  if (method === STORED) return packed;
  if (method !== DEFLATED) throw invalid();
  const bytes = new Uint8Array(size);
  let length = 0;
  const inflate = new Inflate((piece) => {
    // A directory can lie.
    if (length + piece.length > size) throw invalid();
    bytes.set(piece, length);
    length += piece.length;
  });
  for (let at = 0; at < packed.length; at += PIECE) {
    inflate.push(packed.subarray(at, at + PIECE), at + PIECE >= packed.length);
  }
  return bytes.subarray(0, length);
}

/** The files of a zip archive by name, in its order. What a page could not hold is refused before it is unpacked. */
export function readArchive(archive: Uint8Array): ReadonlyMap<string, Uint8Array> {
  const files = readDirectory(archive);
  const bytes = files.reduce((sum, { packed, size }) => sum + Math.max(packed.length, size), 0);
  if (files.length > MOST_FILES || bytes > MOST_BYTES) throw tooLarge();
  return new Map(files.map((file) => [file.name, unpack(file)]));
}
