/** Carries out in the main window what the trial window asks for. */
export const TrialRequests = () => null;
