/*
 * Lets the kit's movements be tried by hand: a dialog that comes and goes, a number that hands
 * over to the next, a strip that scrolls sideways and a stage drawn at a fixed size. Each demo
 * keeps its own state, so they don't disturb one another. The hooks supply phases and edges, which
 * are passed on as data attributes for the styles to act on.
 */
import { useState } from 'react';
import { AntonNumber, Button, ChapterBlock } from '../../../app/kit';
import { RichText } from '../../../app/kit/RichText';
import type { Tone } from '../../../app/kit/tone';
import { ScaledStage } from '../../../app/motion/ScaledStage';
import { useDialogFocus } from '../../../app/motion/useDialogFocus';
import { useHandoff } from '../../../app/motion/useHandoff';
import { useHorizontalStrip } from '../../../app/motion/useHorizontalStrip';
import { usePresence } from '../../../app/motion/usePresence';
import { useShowcaseText } from '../useShowcaseText';

const TONES: readonly Tone[] = ['acc', 'ink', 'sun', 'cob'];
const STRIP = Array.from({ length: 14 }, (_, index) => index + 1);
/**
 * Goes round the four tones: 1 gives ink, 3 gives cob and 4 starts again with acc. The fallback is
 * for the type checker, as a whole number from 0 up always finds an entry.
 */
const toneOf = (index: number): Tone => TONES[index % TONES.length] ?? 'ink';

/**
 * Both buttons merely close the dialog, as does the focus hook through the same onClose; nobody is
 * signed out. The tabIndex of -1 makes the box itself focusable by script.
 */
function Dialog({ phase, onClose }: { readonly phase: string; readonly onClose: () => void }) {
  const t = useShowcaseText();
  const dialog = useDialogFocus<HTMLDivElement>(false, onClose);
  return (
    <div ref={dialog} role="dialog" aria-modal="true" tabIndex={-1} className="bq-showcase-dialog" data-phase={phase}>
      <h3 className="bq-title">
        <RichText>{t('退出<em>登录</em>？')}</RichText>
      </h3>
      <p>{t('桌面上的钟会先收起来。')}</p>
      <div className="bq-showcase-row">
        <Button size="md" onClick={onClose}>
          {t('退出登录')}
        </Button>
        <Button size="md" variant="outline" onClick={onClose}>
          {t('取消')}
        </Button>
      </div>
    </div>
  );
}

function DialogDemo() {
  const t = useShowcaseText();
  const [open, setOpen] = useState(false);
  // The veil is drawn by mounted and not by open, so that it can stay for its leaving animation
  // after open has turned false. Its onAnimationEnd must stay attached, since that is how the hook
  // hears of the end.
  const { mounted, phase, onAnimationEnd } = usePresence(open, 180);
  return (
    <>
      <Button size="md" variant="ink" onClick={() => setOpen(true)}>
        {t('退出登录')}
      </Button>
      {mounted && (
        <div className="bq-showcase-veil" data-phase={phase} onAnimationEnd={onAnimationEnd}>
          <Dialog phase={phase} onClose={() => setOpen(false)} />
        </div>
      )}
    </>
  );
}

function HandoffDemo() {
  const t = useShowcaseText();
  const [chapter, setChapter] = useState(1);
  // Undefined means that no number is leaving. The keys are the values themselves: going from 1 to
  // 2, the element of 1 is kept and gains is-leaving, while 2 is mounted afresh and can play its
  // entrance.
  const previous = useHandoff(chapter, chapter, 640);
  return (
    <>
      <Button size="md" variant="outline" onClick={() => setChapter(chapter + 1)}>
        {t('下一章')}
      </Button>
      <div className="bq-showcase-handoff">
        {previous !== undefined && <AntonNumber key={previous} value={previous} className="is-leaving" />}
        <AntonNumber key={chapter} value={chapter} />
      </div>
    </>
  );
}

export function Motion() {
  // The two belong together: the ref goes on the strip, and the edges go back onto the same
  // element as data-left and data-right. Its fourteen blocks give it something to scroll, while
  // the stage below takes the first four.
  const { strip, edges } = useHorizontalStrip();
  return (
    <div className="bq-showcase-stack">
      <div className="bq-showcase-row">
        <DialogDemo />
        <HandoffDemo />
      </div>
      <div ref={strip} className="bq-showcase-strip" data-left={edges.left} data-right={edges.right}>
        {STRIP.map((no) => (
          <ChapterBlock key={no} tone={toneOf(no)}>
            <AntonNumber value={no} digits={2} />
          </ChapterBlock>
        ))}
      </div>
      <ScaledStage width={1280} height={400} className="bq-showcase-stage">
        {STRIP.slice(0, 4).map((no) => (
          <ChapterBlock key={no} tone={toneOf(no)}>
            <AntonNumber value={no} />
          </ChapterBlock>
        ))}
      </ScaledStage>
    </div>
  );
}
