import { MonoLabel } from '../../app/kit';
import { type Tone, toneClass } from '../../app/kit/tone';
import './ShelfRow.css';

interface Props {
  /** The plank's colour. */
  readonly plank: Tone;
  /** What is written on the strip of tape below it. */
  readonly tape: string;
}

/** A wooden board on two brackets, with room for six worlds on it. */
export const ShelfRow = ({ plank, tape }: Props) => (
  <div className="bq-shelf-row">
    <div className={`bq-shelf-plank ${toneClass(plank)}`} />
    <MonoLabel className="bq-shelf-tape">{tape}</MonoLabel>
  </div>
);
