/*
 * Sets a label, a title, a paragraph and a muted paragraph beside one very large number, to
 * compare the type styles. The bare font size of 240 is taken as pixels by React.
 */
import { AntonNumber, MonoLabel } from '../../../app/kit';
import { RichText } from '../../../app/kit/RichText';
import { useShowcaseText } from '../useShowcaseText';

export function Type() {
  const t = useShowcaseText();
  return (
    <div className="bq-showcase-type">
      <div>
        <MonoLabel className="bq-accent">{t('No.007 · 今日小世界')}</MonoLabel>
        <h3 className="bq-title">
          <RichText segment>{t('桌上的<em>小世界</em>')}</RichText>
        </h3>
        <p>{t('拧一下表冠，看看今天是哪个世界。')}</p>
        <p className="bq-muted">{t('连不上网。已经在桌面上的钟照常走，新世界等网络回来再取。')}</p>
      </div>
      <AntonNumber value={1042} style={{ fontSize: 240 }} />
    </div>
  );
}
