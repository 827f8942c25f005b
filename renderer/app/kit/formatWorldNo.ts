export const formatWorldNo = (n: number, digits = 3): string => String(n).padStart(digits, '0');
