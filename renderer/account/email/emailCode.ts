export const CODE_LENGTH = 6;

/** What a field for the code makes of any typing. */
export const toCodeDigits = (text: string): string => text.replace(/[^0-9]/g, '').slice(0, CODE_LENGTH);

/** The code in a pasted text: six digits that stand alone, else the first six of all that there are. */
export function extractCode(text: string): string | null {
  const alone = /(?<![0-9])[0-9]{6}(?![0-9])/.exec(text)?.[0];
  if (alone) return alone;
  const digits = toCodeDigits(text);
  return digits.length === CODE_LENGTH ? digits : null;
}

/** Minutes and seconds. */
export function formatCountdown(seconds: number): string {
  const whole = Math.max(0, Math.floor(seconds));
  return [Math.floor(whole / 60), whole % 60].map((part) => String(part).padStart(2, '0')).join(':');
}
