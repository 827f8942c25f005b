const figure = (value: number): string => value.toFixed(value < 20 ? 1 : 0).padStart(6);

/** A line of a bench: what was measured beside the least that it can be. */
export function printRatio(name: string, value: number, unit: string, limit: number, aim?: number): void {
  const ratio = `ratio ${(value / limit).toFixed(2)}${aim === undefined ? '' : `  (aim: ${aim})`}`;
  console.log(`${name.padEnd(28)}${figure(value)} ${unit.padEnd(5)} limit ${figure(limit)}   ${ratio}`);
}

export const printCost = (name: string, value: number, unit: string): void =>
  console.log(`${name.padEnd(28)}${figure(Math.max(0, value))} ${unit}`);

/** Of something that nobody sees. */
export const printUnseen = (name: string, value: number): void => printCost(name, value, 'ms/s  (aim: 0)');
