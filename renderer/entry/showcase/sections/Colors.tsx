/*
 * Draws the same palette for light and for dark, each with swatches of the grounds and a block for
 * each tone.
 */
import { MonoLabel } from '../../../app/kit';
import { type Tone, toneClass } from '../../../app/kit/tone';

/**
 * Each name completes a CSS variable: 'acc-text' is drawn with --bq-acc-text. A name without a
 * variable would leave its swatch empty, with no error.
 */
const GROUNDS = ['paper', 'raised', 'wash', 'line', 'muted', 'ink', 'acc', 'acc-text'];
const TONES: readonly Tone[] = ['ink', 'acc', 'sun', 'cob'];

/** Both appearances side by side, whichever one the page wears. */
export function Colors() {
  // The inline colorScheme overrides the inherited one for its own palette, so colours that depend
  // on the scheme can differ between the two halves.
  return (
    <div className="bq-showcase-colors">
      {(['light', 'dark'] as const).map((scheme) => (
        <div key={scheme} className="bq-showcase-palette" style={{ colorScheme: scheme }}>
          <MonoLabel>{scheme}</MonoLabel>
          <div className="bq-showcase-grounds">
            {GROUNDS.map((name) => (
              <figure key={name}>
                <i style={{ background: `var(--bq-${name})` }} />
                <figcaption>{name}</figcaption>
              </figure>
            ))}
          </div>
          <div className="bq-showcase-tones">
            {TONES.map((tone) => (
              <div key={tone} className={toneClass(tone)}>
                <b className="bq-title">{tone}</b>
                <span className="bq-accent">Aa</span>
              </div>
            ))}
          </div>
        </div>
      ))}
    </div>
  );
}
