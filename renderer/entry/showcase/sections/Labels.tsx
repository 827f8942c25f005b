/*
 * Shows the kit's pieces for digits and small labels with sample values: a time of day, numbers
 * filled and outlined, with and without padding or a prefix, and labels in different colours.
 */
import { AntonNumber, MonoLabel } from '../../../app/kit';
import { TabularDigits } from '../../../app/kit/TabularDigits';
import { useNow } from '../../../app/motion/useNow';
import { useShowcaseText } from '../useShowcaseText';

export function Labels() {
  const t = useShowcaseText();
  // The en-GB format below gives 24 hours with two digits each, such as 09:05:07, so the text
  // keeps its length whatever language is chosen.
  const now = useNow(true);
  return (
    <div className="bq-showcase-labels">
      <div className="bq-showcase-clock">
        <TabularDigits text={now.toLocaleTimeString('en-GB')} />
      </div>
      <div className="bq-showcase-numbers">
        <AntonNumber value={7} />
        <AntonNumber value={7} outline />
        <AntonNumber value={42} digits={4} prefix="No." />
        <AntonNumber value={1234} outline />
      </div>
      <div className="bq-showcase-row">
        <MonoLabel>{t('No.007 · 今日小世界')}</MonoLabel>
        <MonoLabel className="bq-accent">{t('类别 · 24 个世界')}</MonoLabel>
        <MonoLabel className="bq-muted">Wi-Fi · 12:30 · 1.3.1</MonoLabel>
      </div>
    </div>
  );
}
