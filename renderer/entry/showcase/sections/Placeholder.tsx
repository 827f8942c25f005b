/*
 * Fills the kit's placeholder screen with a translated title and one small outline button, passed
 * to it as a child.
 */
import { Button, ScreenPlaceholder } from '../../../app/kit';
import { useShowcaseText } from '../useShowcaseText';

export function Placeholder() {
  const t = useShowcaseText();
  return (
    <div className="bq-showcase-screen">
      <ScreenPlaceholder title={t('设置')} task="Screen 12">
        <Button size="sm" variant="outline">
          {t('取消')}
        </Button>
      </ScreenPlaceholder>
    </div>
  );
}
