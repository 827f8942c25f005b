/*
 * Draws one cell of a sprite sheet by laying the sheet as a mask over a span. The sheet is scaled
 * until one cell fills the span, and its position brings the wanted cell into view.
 */
import { cn } from '../../app/kit/cn';
import { type ClockMenuGlyphName, GLYPH_COLUMNS, GLYPH_ROWS, glyphNames, glyphSprite } from './glyphSprite';
import './ClockMenuGlyph.css';

interface Props {
  readonly name: ClockMenuGlyphName;
  readonly className?: string;
}

/**
 * At 100% the last cell is in view, so the steps are one fewer than the cells: of five, index 2 is
 * at 50%. The count has to be above 1.
 */
const percent = (index: number, count: number): string => `${(index / (count - 1)) * 100}%`;

/** One drawing of the sprite in the colour of the text. */
export function ClockMenuGlyph({ name, className }: Props) {
  const index = glyphNames.indexOf(name);
  const column = percent(index % GLYPH_COLUMNS, GLYPH_COLUMNS);
  const row = percent(Math.floor(index / GLYPH_COLUMNS), GLYPH_ROWS);
  return (
    <span
      aria-hidden
      data-glyph={name}
      className={cn('bq-menu-glyph', className)}
      style={{
        maskImage: `url("${glyphSprite}")`,
        maskSize: `${GLYPH_COLUMNS * 100}% ${GLYPH_ROWS * 100}%`,
        maskPosition: `${column} ${row}`,
      }}
    />
  );
}
