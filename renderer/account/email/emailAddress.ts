export const normalizeEmail = (text: string): string => text.trim().toLowerCase();

export const isEmailLike = (text: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text.trim());

/** Enough to recognise one's own address, too little for who looks over the shoulder. */
export function maskEmail(address: string): string {
  const at = address.lastIndexOf('@');
  if (at < 1) return address;
  return `${address.slice(0, at < 3 ? 1 : 2)}**${address.slice(at)}`;
}
