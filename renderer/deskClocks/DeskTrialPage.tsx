/** A guest's short look at a world on the desktop. */
export const DeskTrialPage = () => null;
