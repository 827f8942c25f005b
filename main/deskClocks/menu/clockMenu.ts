export function registerImageWindowMenuIpc(): void {}
