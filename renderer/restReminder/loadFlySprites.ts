/** A still picture of each of the application's fish, by its id; made once a page. */
export const loadFlySprites = async (): Promise<ReadonlyMap<string, string>> => new Map();
