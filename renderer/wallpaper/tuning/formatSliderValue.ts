const MOST_DECIMALS = 3;

function decimalsOf(step: number): number {
  // Very small steps are written with an exponent.
  const [digits = '', exponent = '0'] = String(step).split('e');
  const decimals = (digits.split('.')[1]?.length ?? 0) - Number(exponent);
  return Math.min(MOST_DECIMALS, Math.max(0, decimals));
}

/** With as many decimals as the slider can reach. */
export const formatSliderValue = (value: number, step: number): string => value.toFixed(decimalsOf(step));
