/*
 * Measures a box on screen and draws a canvas of fixed design size in it, scaled to fit. A layout
 * effect hands the box's client size to stageLayout, keeps the result in state and tells the
 * optional callbacks the new drop and width; a ResizeObserver repeats this when the box changes
 * size. The canvas takes its offset, size and scale from that state, and CSS can read drop and
 * scale as custom properties.
 */
import { type CSSProperties, type ReactNode, type Ref, useLayoutEffect, useRef, useState } from 'react';
import { type StageLayout, stageLayout } from './stageLayout';
import './ScaledStage.css';

interface Props {
  readonly width: number;
  readonly height: number;
  /** Let the stage grow taller, or wider, than designed where the box has room. */
  readonly stretch?: boolean;
  readonly stretchWidth?: boolean;
  /**
   * Should stay the same function between renders: a new one makes the effect measure again and
   * replace its observer.
   */
  readonly onWidthChange?: (width: number) => void;
  readonly onDropChange?: (drop: number) => void;
  readonly className?: string;
  readonly canvasClassName?: string;
  readonly canvasRef?: Ref<HTMLDivElement>;
  readonly style?: CSSProperties;
  readonly children?: ReactNode;
}

/** Draws content of a fixed design size at the scale that fits its box. */
export function ScaledStage({
  width,
  height,
  stretch = false,
  stretchWidth = false,
  onWidthChange,
  onDropChange,
  className = '',
  canvasClassName = '',
  canvasRef,
  style,
  children,
}: Props) {
  const box = useRef<HTMLDivElement>(null);
  const [layout, setLayout] = useState<StageLayout>({ scale: 1, left: 0, drop: 0, width });

  useLayoutEffect(() => {
    const { current } = box;
    if (!current) return;
    const measure = () => {
      const { clientWidth, clientHeight } = current;
      // A box without area would give a scale of 0, by which stageLayout then divides; the last
      // layout stays instead.
      if (clientWidth === 0 || clientHeight === 0) return;
      const next = stageLayout({ width, height, stretch, stretchWidth }, clientWidth, clientHeight);
      setLayout(next);
      onDropChange?.(next.drop);
      onWidthChange?.(next.width);
    };
    // Measured before the first paint, so that the initial scale of 1 is not seen.
    measure();
    if (typeof ResizeObserver === 'undefined') return;
    const sizes = new ResizeObserver(measure);
    sizes.observe(current);
    return () => sizes.disconnect();
  }, [width, height, stretch, stretchWidth, onDropChange, onWidthChange]);

  const canvasStyle: CSSProperties & Record<'--drop' | '--scale', string | number> = {
    left: layout.left,
    width: layout.width,
    height: height + layout.drop,
    transform: `scale(${layout.scale})`,
    '--drop': `${layout.drop}px`,
    '--scale': layout.scale,
  };
  return (
    <div ref={box} className={`bq-scaled-stage ${className}`} style={style}>
      <div ref={canvasRef} className={`bq-scaled-stage-canvas ${canvasClassName}`} style={canvasStyle}>
        {children}
      </div>
    </div>
  );
}
