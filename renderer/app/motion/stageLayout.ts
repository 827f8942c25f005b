export interface StageDesign {
  readonly width: number;
  readonly height: number;
  readonly stretch: boolean;
  readonly stretchWidth: boolean;
}

export interface StageLayout {
  readonly scale: number;
  /** Offset in window pixels. */
  readonly left: number;
  /** Height beyond the design's, in stage pixels. */
  readonly drop: number;
  readonly width: number;
}

/** Fits a stage of fixed design size into a box: centred across, aligned to the top. */
export function stageLayout(design: StageDesign, boxWidth: number, boxHeight: number): StageLayout {
  const scale = Math.min(boxWidth / design.width, boxHeight / design.height);
  const width = design.stretchWidth ? Math.max(design.width, boxWidth / scale) : design.width;
  const height = design.stretch ? Math.max(design.height, boxHeight / scale) : design.height;
  return { scale, left: (boxWidth - width * scale) / 2, drop: height - design.height, width };
}
