/** Clocks whose outline never moves: their films are clipped by one picture instead of carrying their own alpha. */
export const MASKED: readonly string[] = [
  'pixelDjDropClock',
  'pixelAstronautPortholeClock',
  'pixelParcelLoaderClock',
  'prismaticMistClock',
  'skylineDigitsClock',
];
