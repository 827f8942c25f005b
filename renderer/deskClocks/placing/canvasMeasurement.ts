/** For a clock that arrives by flight: tells the flight where its canvas stands. Returns what ends that. */
export const listenForCanvasMeasurement = (): (() => void) => () => {};
