/** The plate under a round dialog, cut open above. Its outline is offered as a clip path. */
export const ClockRadialSurface = (_props: { readonly clipId: string }) => null;
