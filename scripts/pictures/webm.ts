/** One frame of a clip: its colours and its transparency, each a VP9 picture. */
export interface ClipFrame {
  readonly isKey: boolean;
  readonly colour: Uint8Array;
  readonly alpha: Uint8Array;
}

interface Clip {
  readonly size: number;
  readonly framesPerSecond: number;
  readonly frames: readonly ClipFrame[];
}

/** An element of the container: its id, how long it is, and what it holds. */
function element(id: number, ...parts: readonly Uint8Array[]): Buffer {
  const payload = Buffer.concat(parts);
  const head = Buffer.alloc(12);
  const idLength = Math.ceil((32 - Math.clz32(id)) / 8);
  head.writeUIntBE(id, 0, idLength);
  // Lengths are always written in eight bytes, the first of which says so.
  head.writeUInt8(1, idLength);
  head.writeUIntBE(payload.length, idLength + 2, 6);
  return Buffer.concat([head.subarray(0, idLength + 8), payload]);
}

function whole(id: number, value: number): Buffer {
  const bytes = Buffer.alloc(4);
  bytes.writeInt32BE(value);
  return element(id, bytes);
}

const text = (id: number, value: string): Buffer => element(id, Buffer.from(value));

/** Packs a clip whose frames fit into one cluster: half a minute at most. */
export function packWebm({ size, framesPerSecond, frames }: Clip): Buffer {
  const timeOf = (frame: number) => Math.round((frame * 1000) / framesPerSecond);
  const duration = Buffer.alloc(8);
  duration.writeDoubleBE(timeOf(frames.length));
  const header = element(
    0x1a45dfa3,
    whole(0x4286, 1),
    whole(0x42f7, 1),
    whole(0x42f2, 4),
    whole(0x42f3, 8),
    text(0x4282, 'webm'),
    whole(0x4287, 4),
    whole(0x4285, 2),
  );
  const info = element(
    0x1549a966,
    whole(0x2ad7b1, 1_000_000),
    element(0x4489, duration),
    text(0x4d80, 'Brisquel'),
    text(0x5741, 'Brisquel'),
  );
  const video = element(0xe0, whole(0xb0, size), whole(0xba, size), whole(0x53c0, 1));
  const track = element(
    0xae,
    whole(0xd7, 1),
    whole(0x73c5, 1),
    whole(0x9c, 0),
    whole(0x83, 1),
    text(0x86, 'V_VP9'),
    whole(0x55ee, 1),
    whole(0x23e383, Math.round(1e9 / framesPerSecond)),
    video,
  );
  const tracks = element(0x1654ae6b, track);
  const cuesAt = (cluster: number) =>
    element(0x1c53bb6b, element(0xbb, whole(0xb3, 0), element(0xb7, whole(0xf7, 1), whole(0xf1, cluster))));
  const cues = cuesAt(info.length + tracks.length + cuesAt(0).length);
  const groups = frames.map(({ isKey, colour, alpha }, index) => {
    const head = Buffer.from([0x81, 0, 0, 0]);
    head.writeInt16BE(timeOf(index), 1);
    const additions = element(0x75a1, element(0xa6, whole(0xee, 1), element(0xa5, alpha)));
    const reference = isKey ? [] : [whole(0xfb, timeOf(index - 1) - timeOf(index))];
    return element(0xa0, element(0xa1, head, colour), additions, ...reference);
  });
  return Buffer.concat([
    header,
    element(0x18538067, info, tracks, cues, element(0x1f43b675, whole(0xe7, 0), ...groups)),
  ]);
}
