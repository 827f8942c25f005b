import board from './art/board.webp';
import cast from './art/cast.webp';
import parts from './art/parts.webp';
import props from './art/props.webp';
import segments from './art/segments.webp';
import sleigh from './art/sleigh.webp';

/** The sheets as data addresses. */
export const pictures = { segments, cast, props, parts, sleigh, board };
