/** True once the main window may show itself. */
export const useMainUiExperimentGate = (_enabled: boolean): boolean => true;

export function useAnalyticsUserProperties(_enabled: boolean): void {}

export function useRouteTracking(_path: string): void {}

export function usePageView(_page: string): void {}

export function reportMainUiExposure(): void {}
