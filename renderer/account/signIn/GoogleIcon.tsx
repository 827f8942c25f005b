interface Props {
  /** Edge in px. */
  readonly size?: number;
}

/** The provider's mark: a ring in four arcs, open where its bar begins. */
export const GoogleIcon = ({ size = 20 }: Props) => (
  <svg width={size} height={size} viewBox="-20 -20 40 40" fill="none" strokeWidth="7.4" aria-hidden="true">
    <path stroke="#ea4335" d="M11.74-11.34A16.3 16.3 0 0 0-14.12-8.15" />
    <path stroke="#fbbc05" d="M-14.12-8.15a16.3 16.3 0 0 0 0 16.3" />
    <path stroke="#34a853" d="M-14.12 8.15a16.3 16.3 0 0 0 24.6 4.34" />
    <path stroke="#4285f4" d="M10.48 12.49A16.3 16.3 0 0 0 16.3 0H0" />
  </svg>
);
