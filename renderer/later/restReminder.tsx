/**
 * Draws no overlays, and resolves the sprites to an empty map.
 */
export const FlyOverlayPage = () => null;

export const MinerOverlayPage = () => null;

export const loadFlySprites = async (): Promise<ReadonlyMap<string, string>> => new Map();
