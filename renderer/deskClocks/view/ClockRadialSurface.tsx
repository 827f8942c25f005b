import './ClockRadialSurface.css';

const WEDGE = 'M0 0L-75 -129.904A150 150 0 0 1 75 -129.904Z';
const RING = 'M75 -129.904A150 150 0 1 1 -75 -129.904L-45 -77.942A90 90 0 1 0 45 -77.942Z';

/** The plate under a round dialog, cut open above. Its outline is offered as a clip path. */
export const ClockRadialSurface = ({ clipId }: { readonly clipId: string }) => (
  <svg className="bq-radial-surface" viewBox="-153 -153 306 306" aria-hidden="true">
    <clipPath id={clipId}>
      <path d={RING} />
    </clipPath>
    <path d={WEDGE} />
    <path d={RING} />
    <circle r="91.8" />
  </svg>
);
