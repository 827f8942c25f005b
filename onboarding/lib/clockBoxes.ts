/** Measured from the posters by `npm run story-clocks`, which writes this file. */
export const clockBoxes: Readonly<Record<string, readonly [number, number, number, number]>> = {
  clayNoelDigitalClock: [0.0306, 0.0528, 0.9694, 0.9639],
  feltTakeTimeClock: [0.0125, 0.0417, 0.9854, 0.975],
  paperHeartCrownClock: [0.0354, 0.0458, 0.9646, 0.9833],
  'pearl-conch-clock': [0.0667, 0.0563, 0.9708, 0.975],
  penguinIceSlideDigitalClock: [0.0417, 0.0517, 0.9583, 0.9717],
  pixelAstronautPortholeClock: [0.088, 0.088, 0.912, 0.912],
  pixelCupNudgeCatClock: [0.0222, 0.1556, 0.9778, 0.8278],
  pixelDjDropClock: [0.08, 0.24, 0.92, 0.76],
  pixelParcelLoaderClock: [0.015, 0.09, 0.985, 0.94],
  pixelRobotChargeClock: [0.0167, 0.025, 0.9833, 0.9667],
  pixelSnakeDigitalClock: [0.016, 0.264, 0.992, 0.672],
  prismaticMistClock: [0.025, 0.025, 0.975, 0.975],
  skylineDigitsClock: [0.0167, 0.0208, 0.9833, 0.9875],
};
