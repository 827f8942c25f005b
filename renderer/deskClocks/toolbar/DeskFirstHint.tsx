/** Once in an installation it says what a clock on the desktop can do. */
export const DeskFirstHint = () => null;
