const factors = new WeakMap<ImageBitmap, number>();

/** How long the fish is beside the usual one. */
export function registerFishDimensions(bitmap: ImageBitmap, factor: number): void {
  factors.set(bitmap, factor);
}

export const fishFactor = (bitmap: ImageBitmap | undefined): number | undefined => bitmap && factors.get(bitmap);

/** How much larger than usual the square has to be that the fish is drawn in. */
export const fishSurfaceScale = (bitmap: ImageBitmap | undefined): number => Math.max(1, fishFactor(bitmap) ?? 1);
