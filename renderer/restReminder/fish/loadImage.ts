/**
 * Resolves once the image is decoded; a failure keeps its cause.
 */
export async function loadImage(address: string): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = address;
  try {
    await image.decode();
  } catch (cause) {
    throw new Error('提醒样式素材加载失败。', { cause });
  }
  return image;
}
