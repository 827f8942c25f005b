export function registerDynamicBackgroundCacheIpc(): void {}
