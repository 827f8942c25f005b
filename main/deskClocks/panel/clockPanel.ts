export function registerClockPanelIpc(): void {}
