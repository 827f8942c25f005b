/** How a dial looks. Lengths of everything drawn on it are in hundredths of the dial's radius. */
export interface DialStyle {
  readonly name: string;
  /** The face runs from the first colour to the second; the first also inlays the hands. */
  readonly face: readonly [string, string];
  readonly ink: string;
  readonly accent: string;
  readonly edge: string;
  /** Colours of the hour markers, one for each quarter, and of the pieces of a many-coloured face. */
  readonly colors?: readonly string[];
  readonly motif: string;
  readonly markers: string;
  readonly numbers: 'all' | 'roman' | 'quarters';
  readonly font: string;
  readonly weight: number;
  readonly size: number;
  readonly italic: boolean;
  readonly hand: string;
  readonly minutes: boolean;
}
