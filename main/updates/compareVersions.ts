const VERSION = /^\s*v?(\d+)\.(\d+)\.(\d+)(?:-([a-z\d.-]+))?(?:\+[a-z\d.-]+)?\s*$/i;

/** Below 0 when `a` comes before `b`; null when one of them is no version. */
export function compareVersions(a: string, b: string): number | null {
  const [one, other] = [VERSION.exec(a), VERSION.exec(b)];
  if (!one || !other) return null;
  for (const part of [1, 2, 3]) {
    const difference = Number(one[part]) - Number(other[part]);
    if (difference !== 0) return difference;
  }
  const [early, late] = [one[4], other[4]];
  if (early === late) return 0;
  if (early === undefined) return 1;
  if (late === undefined) return -1;
  return Math.sign(early.localeCompare(late, 'en', { numeric: true }));
}

/** True where the running version is no longer supported. */
export function isMandatoryUpdate(minimumVersion: unknown, currentVersion: string): boolean {
  return typeof minimumVersion === 'string' && (compareVersions(currentVersion, minimumVersion) ?? 0) < 0;
}
