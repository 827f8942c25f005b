export function registerMouseIpc(): void {}
