export const FlyOverlayPage = () => null;
