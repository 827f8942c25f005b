import type { ClockValues } from '../../codeClock/format';

const isCap = (value: unknown): value is number => typeof value === 'number' && Number.isFinite(value) && value > 0;

/** A cap that holds, or undefined. */
export const capOf = (value: unknown): number | undefined => (isCap(Number(value)) ? Number(value) : undefined);

/** What a background that draws by itself has to keep to, laid over its parameters. */
export function withPixelCap(values: ClockValues, cap: number | undefined): ClockValues {
  if (cap === undefined) return values;
  const { maxPixelCount, minPixelRatio, webGlContextAttributes } = values;
  return {
    ...values,
    maxPixelCount: Number.isFinite(maxPixelCount) ? Math.min(Number(maxPixelCount), cap) : cap,
    minPixelRatio: Math.min(1, Number(minPixelRatio) || 2),
    webGlContextAttributes: { ...(webGlContextAttributes as object), antialias: false, powerPreference: 'low-power' },
  };
}
