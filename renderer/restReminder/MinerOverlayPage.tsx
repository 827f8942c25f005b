/*
 * Lays out the still markup of the miner's break and hands its root element to mountMiner, which
 * runs the scene from there. React draws the parts once in their hidden state; the class names,
 * the hidden button and the canvas are there for the scene to work on. Text comes from the
 * translations, apart from the countdown's first value.
 */
import { useEffect, useId, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '../app/kit/Button';
import { Kbd } from '../app/kit/Kbd';
import { mountMiner } from './minerOverlay/mountMiner';
import { SCENE_HEIGHT, SCENE_WIDTH } from './scene/RestScene';
import './MinerOverlayPage.css';

/**
 * A part with these takes no focus or clicks and is left out for screen readers. The values never
 * change, so a new render does not write them over what the scene has set since.
 */
const gone = { inert: true, 'aria-hidden': true } as const;

/** The miner's break on one display. Its parts come and go with the scene, which moves them itself. */
export function MinerOverlayPage() {
  const { t } = useTranslation();
  // Generated ids tie the root's description to the sign and the Escape hint. A hidden element
  // still counts when aria-describedby names it directly.
  const timeLeft = useId();
  const wayOut = useId();
  const root = useRef<HTMLElement>(null);
  // The ref is set before effects run. What mountMiner returns becomes the cleanup, and the empty
  // list keeps a new render from mounting the scene again.
  useEffect(() => (root.current ? mountMiner(root.current) : undefined), []);

  return (
    <main
      ref={root}
      className="miner-overlay"
      aria-label={t('休息中')}
      aria-describedby={`${timeLeft} ${wayOut}`}
      tabIndex={-1}
    >
      {/* The miner's sign, for screen readers. */}
      <span id={timeLeft} className="miner-sign" hidden />
      {/* biome-ignore lint/a11y/noAriaHiddenOnFocusable: it takes no focus */}
      <canvas className="miner-pixels" width={SCENE_WIDTH} height={SCENE_HEIGHT} aria-hidden="true" />
      {/* The keyboard has the buttons, and Escape. */}
      <button type="button" className="miner-hit" hidden tabIndex={-1} aria-label={t('拖动矿工，拖出屏幕跳过')} />
      <p className="miner-shop miner-part" {...gone}>
        <span className="bq-title">{t('休息中')}</span>
      </p>
      <button type="button" className="miner-skip miner-part" {...gone}>
        {t('跳过休息')}
      </button>
      <button id={wayOut} type="button" className="miner-hint miner-part" aria-keyshortcuts="Escape" {...gone}>
        <Kbd>ESC</Kbd>
        {t('跳过休息')}
      </button>
      <section className="miner-bubble miner-part" {...gone}>
        <p className="miner-bubble-line">
          {t('休息')} · <span className="miner-countdown">00:08</span>
        </p>
        <h1 className="bq-title">{t('该歇一会儿了')}</h1>
        <div className="miner-bubble-choices">
          <Button variant="primary" size="md" className="miner-now">
            {t('现在休息')}
          </Button>
          <Button variant="outline" size="md" className="miner-later">
            {t('稍后 5 分钟')}
          </Button>
        </div>
      </section>
      <section className="miner-farewell miner-part" {...gone}>
        <h1 className="bq-title">{t('休息结束')}</h1>
        <p className="bq-em">{t('下次见')}</p>
      </section>
    </main>
  );
}
