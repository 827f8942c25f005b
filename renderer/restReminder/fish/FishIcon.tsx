interface FishIconProps {
  /** A fish's id. */
  readonly style: string;
  readonly size?: number;
}

/** A still picture of one fish. */
export const FishIcon = ({ size = 64 }: FishIconProps) => (
  <span aria-hidden="true" style={{ display: 'inline-block', width: size, height: size }} />
);
