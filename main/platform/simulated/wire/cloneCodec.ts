/**
 * Values as bytes and back, copied as the structured clone does: binary data, dates, maps, sets, errors,
 * `undefined`, odd numbers, and objects that contain themselves. Plain data stays readable JSON.
 */

const MARK = '$';
/**
 * The bytes begin with the length of the head, an unsigned 32-bit number in big-endian order, as
 * `DataView` writes by default. Then come the head as JSON and the binary chunks end to end.
 */
const HEADER_LENGTH = 4;

/**
 * The name goes into the mark when packing and picks the constructor when unpacking. A Node
 * `Buffer` bears the name `Uint8Array` here and comes back as a plain one.
 */
const VIEWS = {
  Int8Array,
  Uint8Array,
  Uint8ClampedArray,
  Int16Array,
  Uint16Array,
  Int32Array,
  Uint32Array,
  Float32Array,
  Float64Array,
  BigInt64Array,
  BigUint64Array,
  DataView,
} as const;

/**
 * `Object.hasOwn` leaves inherited names out: with `in`, the kind "constructor" would count as a
 * view.
 */
const isViewName = (kind: string): kind is keyof typeof VIEWS => Object.hasOwn(VIEWS, kind);

/** The true name of a typed array, and undefined for anything else. */
const typedArrayName = Object.getOwnPropertyDescriptor(Object.getPrototypeOf(Uint8Array.prototype), Symbol.toStringTag)
  ?.get as () => string | undefined;

/** Each throws for a value that only bears the name. */
const PROOFS = new Map<string, (value: object) => unknown>([
  ['ArrayBuffer', (value) => ArrayBuffer.prototype.slice.call(value, 0, 0)],
  ['Date', (value) => Date.prototype.getTime.call(value)],
  ['Map', (value) => Map.prototype.has.call(value, 0)],
  ['Set', (value) => Set.prototype.has.call(value, 0)],
]);

/** The kind survives the border between two frames, where `instanceof` doesn't. */
function kindOf(value: object): string {
  // The getter gives undefined for a `DataView`, the one view that is no typed array.
  if (ArrayBuffer.isView(value)) return typedArrayName.call(value) ?? 'DataView';
  // Cuts "Map" out of "[object Map]". An object can choose this name itself through
  // `Symbol.toStringTag`, hence the proof that follows.
  const name = Object.prototype.toString.call(value).slice(8, -1);
  try {
    PROOFS.get(name)?.(value);
    // Real views have returned above, so the name of a view is a mere claim here, and the value is
    // packed by its members.
    return isViewName(name) ? 'Object' : name;
  } catch {
    return 'Object';
  }
}

function refuse(value: unknown): never {
  throw new DOMException(`${String(value)} could not be cloned.`, 'DataCloneError');
}

/**
 * Packs the value into JSON while binary data is put aside in `chunks`, then joins both. For
 * `undefined` the head is `[{"$":"undefined"},[]]`: 22 bytes, 26 with the header.
 */
export function encodeClone(value: unknown): Uint8Array<ArrayBuffer> {
  const chunks: Uint8Array[] = [];
  const seen = new Map<object, number>();

  const chunk = (bytes: Uint8Array): [number] => [chunks.push(bytes) - 1];

  const pack = (item: unknown): unknown => {
    switch (typeof item) {
      case 'string':
      case 'boolean':
        return item;
      case 'number':
        // JSON would write NaN and the infinities as null and −0 as 0. `String(-0)` is "0" too, so
        // that sign is spelled out; `Number('-0')` brings it back.
        return Number.isFinite(item) && !Object.is(item, -0)
          ? item
          : { [MARK]: 'number', of: String(Object.is(item, -0) ? '-0' : item) };
      case 'undefined':
        return { [MARK]: 'undefined' };
      case 'bigint':
        return { [MARK]: 'bigint', of: String(item) };
      case 'object':
        return item === null ? null : packObject(item);
      default:
        return refuse(item);
    }
  };

  const packObject = (item: object): unknown => {
    const known = seen.get(item);
    if (known !== undefined) return { [MARK]: 'again', of: known };
    // Numbered before its members are packed, or an object that contains itself would never end.
    // The outermost object is 0, so a member pointing back to it becomes `{"$":"again","of":0}`.
    seen.set(item, seen.size);
    // `Array.from` visits holes too and packs them as `undefined`; `map` would skip them.
    if (Array.isArray(item)) return Array.from(item, pack);
    const kind = kindOf(item);
    if (isViewName(kind)) {
      // Takes the view's own stretch and not the whole buffer, which may be larger: `subarray(1,
      // 3)` of six bytes gives two.
      const { buffer, byteOffset, byteLength } = item as DataView;
      return { [MARK]: kind, of: chunk(new Uint8Array(buffer, byteOffset, byteLength)) };
    }
    switch (kind) {
      case 'ArrayBuffer':
        return { [MARK]: kind, of: chunk(new Uint8Array(item as ArrayBuffer)) };
      case 'Date':
        // An invalid date is NaN as a number, which needs the mark that `pack` gives it.
        return { [MARK]: kind, of: pack(Number(item)) };
      case 'Map':
        // Flattened by one level, to key, value, key, value; keys that are arrays themselves stay
        // whole.
        return { [MARK]: kind, of: [...(item as Map<unknown, unknown>)].flat(1).map(pack) };
      case 'Set':
        return { [MARK]: kind, of: [...(item as Set<unknown>)].map(pack) };
      case 'Error': {
        const { name, message, stack } = item as Error;
        return { [MARK]: kind, of: [name, message, stack ?? ''] };
      }
      // Their contents can't be listed, and the default case would turn them into empty objects.
      case 'Promise':
      case 'WeakMap':
      case 'WeakSet':
        return refuse(item);
      default: {
        const packed = Object.fromEntries(Object.entries(item).map(([name, member]) => [name, pack(member)]));
        // An object with a member `$` would be read as a mark, so it travels as a list of entries:
        // `{ $: 'undefined' }` becomes `{"$":"Object","of":[["$","undefined"]]}`.
        return MARK in packed ? { [MARK]: 'Object', of: Object.entries(packed) } : packed;
      }
    }
  };

  const packed = pack(value);
  const lengths = chunks.map(({ length }) => length);
  const head = new TextEncoder().encode(JSON.stringify([packed, lengths]));
  const bytes = new Uint8Array(HEADER_LENGTH + head.length + lengths.reduce((sum, length) => sum + length, 0));
  new DataView(bytes.buffer).setUint32(0, head.length);
  bytes.set(head, HEADER_LENGTH);
  let at = HEADER_LENGTH + head.length;
  // Until here the chunks are views on the caller's memory; this copies them, in the order in
  // which `lengths` lists them.
  for (const part of chunks) {
    bytes.set(part, at);
    at += part.length;
  }
  return bytes;
}

interface Marked {
  readonly [MARK]?: string;
  readonly of?: unknown;
}

export function decodeClone(bytes: Uint8Array): unknown {
  // The bytes may be a stretch of a larger buffer, so the offset has to be passed on.
  const headLength = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength).getUint32(0);
  const bodyStart = HEADER_LENGTH + headLength;
  const [root, lengths] = JSON.parse(new TextDecoder().decode(bytes.subarray(HEADER_LENGTH, bodyStart))) as [
    unknown,
    readonly number[],
  ];
  const seen: unknown[] = [];

  const chunk = ([index]: readonly [number]): Uint8Array<ArrayBuffer> => {
    // A chunk begins after all those before it: with lengths 2, 8 and 3, chunk 2 starts 10 bytes
    // into the body.
    const start = bodyStart + lengths.slice(0, index).reduce((sum, length) => sum + length, 0);
    // Copied, so that its buffer holds this chunk alone and starts at 0. A `Float64Array` could
    // not start at an odd offset, and an `ArrayBuffer` would otherwise bring the whole message
    // along.
    return new Uint8Array(bytes.subarray(start, start + (lengths[index] ?? 0)));
  };

  /** Containers are counted before their members, as they were when packed. */
  const keep = <Container>(container: Container): Container => {
    seen.push(container);
    return container;
  };

  const unpack = (item: unknown): unknown => {
    if (typeof item !== 'object' || item === null) return item;
    if (Array.isArray(item)) {
      const list = keep<unknown[]>([]);
      for (const member of item) list.push(unpack(member));
      return list;
    }
    const { [MARK]: kind, of } = item as Marked;
    if (kind !== undefined) return unpackMarked(kind, of);
    return fill(keep({}), Object.entries(item));
  };

  const fill = (record: object, members: readonly (readonly [string, unknown])[]): object => {
    for (const [name, member] of members) {
      // Defined, not assigned: "__proto__" is a name like any other.
      const value = unpack(member);
      Object.defineProperty(record, name, { value, writable: true, enumerable: true, configurable: true });
    }
    return record;
  };

  const unpackMarked = (kind: string, of: unknown): unknown => {
    if (isViewName(kind)) {
      const View: new (buffer: ArrayBuffer) => ArrayBufferView = VIEWS[kind];
      return keep(new View(chunk(of as [number]).buffer));
    }
    switch (kind) {
      case 'undefined':
        return undefined;
      case 'number':
        return Number(of);
      case 'bigint':
        return BigInt(of as string);
      case 'again':
        // Gives the container itself, perhaps still half filled, so that two references to one
        // object are one object again.
        return seen[of as number];
      case 'ArrayBuffer':
        return keep(chunk(of as [number]).buffer);
      case 'Date':
        return keep(new Date(unpack(of) as number));
      case 'Set': {
        const set = keep(new Set<unknown>());
        for (const member of of as unknown[]) set.add(unpack(member));
        return set;
      }
      case 'Map': {
        const map = keep(new Map<unknown, unknown>());
        const members = of as unknown[];
        // The key is unpacked before its value, as they were packed; the other way round, the
        // numbers in `seen` would point to the wrong objects.
        for (let index = 0; index < members.length; index += 2)
          map.set(unpack(members[index]), unpack(members[index + 1]));
        return map;
      }
      case 'Error': {
        const [name = 'Error', message, stack] = of as string[];
        return keep(Object.assign(new Error(message), { name, stack }));
      }
      default:
        return fill(keep({}), of as [string, unknown][]);
    }
  };

  return unpack(root);
}
