export type Rgb = readonly [red: number, green: number, blue: number];

/** The light of an hour: what falls on the bowl, and the sky that lies in its water. */
export interface HourLight {
  /** Sun or moon, and what comes from all of the sky; 1 is full daylight. */
  readonly sun: Rgb;
  readonly sky: Rgb;
  /** The sky in the water, far side first. */
  readonly far: Rgb;
  readonly near: Rgb;
  readonly cloud: Rgb;
  readonly shade: Rgb;
  /** 0 by day, 1 when stars are out. */
  readonly night: number;
  /** Somebody has a lamp on in the room. */
  readonly lamp: number;
}

type Row = readonly [hour: number, ...colours: string[]];

/** Hour, sun, sky, far water, near water, cloud, its shade. */
const DAY: readonly Row[] = [
  [0, '#46527e', '#28305c', '#2a3a8c', '#0a1040', '#4c5ca6', '#1c2766'],
  [4.3, '#46527e', '#2b3462', '#34459a', '#0d1548', '#5866ae', '#232f72'],
  [5.4, '#8a6a92', '#50508a', '#c887b4', '#2c3a88', '#f0a3b4', '#6a5aa6'],
  [6.3, '#ffb184', '#7a74a6', '#ffc08c', '#4f6fc0', '#ffd9b4', '#e08aa0'],
  [7.6, '#ffe0b4', '#94a6c6', '#ffe3bc', '#3f8fd8', '#fff3e0', '#c3b4d4'],
  [9.5, '#fff4e0', '#a2b8d6', '#a8e0f4', '#1f7fd6', '#ffffff', '#b4d0ee'],
  [13, '#fffaf0', '#a8bcd8', '#8fd8f6', '#1674d2', '#ffffff', '#a9ccf0'],
  [16, '#ffeccb', '#a4b0ca', '#b4dcec', '#2c7ccc', '#fff8e6', '#c0c6e0'],
  [17.8, '#ffc382', '#9a92b2', '#ffd08a', '#4a78c4', '#ffe6b0', '#e29a88'],
  [19, '#ff9468', '#7a6a9c', '#ff9a6a', '#5a4aa8', '#ffb48c', '#b05a8c'],
  [19.9, '#a0607e', '#4a4684', '#d0649a', '#2c2c80', '#e07aa0', '#5a3f92'],
  [21, '#4a5686', '#2c3466', '#3a48a0', '#10184e', '#5a66b0', '#222c70'],
  [24, '#46527e', '#28305c', '#2a3a8c', '#0a1040', '#4c5ca6', '#1c2766'],
];

const ramp = (value: number, from: number, to: number): number =>
  Math.min(1, Math.max(0, (value - from) / (to - from)));

/** Squares are near enough to light; mixing them keeps colours clean. */
const linear = (colour: string): Rgb => {
  const value = Number.parseInt(colour.slice(1), 16);
  return [((value >> 16) / 255) ** 2, (((value >> 8) & 255) / 255) ** 2, ((value & 255) / 255) ** 2];
};

export function lightAt(hour: number): HourLight {
  const next = Math.max(
    1,
    DAY.findIndex(([from]) => from > hour),
  );
  const [a, b] = [DAY[next - 1] as Row, DAY[next] as Row];
  const share = (hour - a[0]) / (b[0] - a[0]);
  const [sun, sky, far, near, cloud, shade] = [1, 2, 3, 4, 5, 6].map((column) => {
    const [from, to] = [linear(a[column] as string), linear(b[column] as string)];
    return from.map((part, index) => part + ((to[index] as number) - part) * share) as unknown as Rgb;
  }) as [Rgb, Rgb, Rgb, Rgb, Rgb, Rgb];
  return {
    ...{ sun, sky, far, near, cloud, shade },
    night: hour < 12 ? 1 - ramp(hour, 4.4, 5.8) : ramp(hour, 19.4, 20.8),
    lamp: ramp(hour, 18.6, 19.6) * (1 - ramp(hour, 23.2, 23.4)),
  };
}
