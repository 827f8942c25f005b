const LONGEST_TEXT = 500;
const MOST_ENTRIES = 500;
const DEEPEST = 8;
/** Letters and entries of a whole message. */
const MOST_CONTENT = 100_000;

/** Copies plain data as far as a page takes it from a plugin. */
export function cutToSize(message: unknown): { readonly copy: unknown; readonly isCut: boolean } {
  let room = MOST_CONTENT;
  let isCut = false;
  const take = (length: number, most = MOST_ENTRIES): number => {
    const taken = Math.min(length, most, room);
    room -= taken;
    isCut ||= taken < length;
    return taken;
  };
  const copyOf = (value: unknown, depth: number): unknown => {
    if (typeof value === 'string') return value.slice(0, take(value.length, LONGEST_TEXT));
    if (typeof value !== 'object' || value === null || value instanceof Blob) return value;
    const isList = Array.isArray(value);
    if (depth > DEEPEST || !(isList || Object.getPrototypeOf(value) === Object.prototype)) {
      isCut = true;
      return null;
    }
    if (isList) return value.slice(0, take(value.length)).map((entry) => copyOf(entry, depth + 1));
    const keys = Object.keys(value);
    const kept = keys.slice(0, take(keys.length));
    return Object.fromEntries(kept.map((key) => [copyOf(key, depth), copyOf(Reflect.get(value, key), depth + 1)]));
  };
  return { copy: copyOf(message, 0), isCut };
}
