/** The face is laid out in a square with this edge. */
export const EDGE = 1000;

/** The pictures were drawn in a square of 1024. */
export const ARTWORK = EDGE / 1024;

/** Middle of the dial. */
export const PIVOT = { x: 490 * ARTWORK, y: 420 * ARTWORK } as const;

/** Half the edge of the square around it that holds the numerals or a hand. */
export const DIAL_REACH = 200;

/** Pixels along that square: an even number, so that its middle lies between two, and some to spare. */
export const dialPixels = (scale: number): number => 2 * (Math.ceil(DIAL_REACH * scale) + 1);

export const palette = {
  maroon: '#3D0412',
  orange: '#E0602A',
  cream: '#F4DEC7',
  teal: '#0C3333',
  crimson: '#6E0C20',
  ink: '#4A0518',
  quillShaft: '#7A2A3A',
  eyelid: '#F8D9BD',
  shadow: 'rgba(61,4,18,0.3)',
} as const;
