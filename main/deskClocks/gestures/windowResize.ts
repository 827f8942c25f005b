export function registerWindowResizeIpc(): void {}
