/**
 * Loads the pictures of a clock as a group with one owner. `decodePictures` hands over the whole
 * group or releases it itself, and whoever receives it must pass it to `releasePictures` in the
 * end.
 */
export type ClockPictures<Name extends string> = Readonly<Record<Name, HTMLImageElement>>;

export function releasePictures(pictures: ClockPictures<string>): void {
  for (const picture of Object.values(pictures)) picture.src = '';
}

/** Decodes all pictures of a clock, or releases them all and fails. */
export async function decodePictures<Name extends string>(
  addresses: Readonly<Record<Name, string>>,
): Promise<ClockPictures<Name>> {
  const pictures = Object.fromEntries(
    Object.entries<string>(addresses).map(([name, address]) => {
      const picture = new Image();
      picture.src = address;
      return [name, picture];
    }),
  ) as ClockPictures<Name>;
  try {
    // Fails with the first picture that does, while others may still be decoding; the release
    // covers those too.
    await Promise.all(Object.values<HTMLImageElement>(pictures).map((picture) => picture.decode()));
  } catch (cause) {
    releasePictures(pictures);
    throw new Error('Image decode failed', { cause });
  }
  return pictures;
}
