export const MinerOverlayPage = () => null;
