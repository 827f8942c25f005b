/** A font cut down to what cards write in Latin letters: digits, days, months and marks. */
export interface Face {
  readonly role: 'sans' | 'mono' | 'serif' | 'display';
  readonly weight: number;
  readonly style: 'normal' | 'italic';
  readonly data: string;
}
