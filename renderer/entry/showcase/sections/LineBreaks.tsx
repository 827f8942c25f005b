/*
 * Tries out how Chinese text wraps and shrinks: a slider sets the width of a panel that holds a
 * fitted heading and a paragraph. The samples aren't translated, so they stay the same in each
 * language.
 */
import { useState } from 'react';
import { useIsZh } from '../../../app/kit/interfaceLanguage';
import { Slider } from '../../../app/kit/Slider';
import { useAutoFitText } from '../../../app/kit/useAutoFitText';
import { ZhWrapText } from '../../../app/kit/ZhWrapText';

const TITLE = '《毛毡牌》的桌面小世界，给朋友们的翻页钟。';
const LINE = '胡桃木外壳，翻页钟的声音 · 适合居家和办公；拖角调大小，放在窗口上。';

/**
 * The bounds serve the slider and its filled share alike. At the initial 420 that is 100 * 240 /
 * 580, about 41 percent.
 */
const NARROWEST = 180;
const WIDEST = 760;

export function LineBreaks() {
  const [width, setWidth] = useState(420);
  // The last argument repeats the heading's inline lineHeight of 1.1, so the two should change
  // together.
  const title = useAutoFitText<HTMLHeadingElement>(TITLE, useIsZh(), 56, 28, 1.1);
  return (
    <div className="bq-showcase-stack">
      <div className="bq-showcase-row">
        <Slider
          aria-label="Width"
          min={NARROWEST}
          max={WIDEST}
          value={width}
          filled={(100 * (width - NARROWEST)) / (WIDEST - NARROWEST)}
          onSlide={setWidth}
        >
          {width}
        </Slider>
      </div>
      <div className="bq-showcase-panel" style={{ width }}>
        <h3 ref={title} className="bq-title" style={{ lineHeight: 1.1 }}>
          <ZhWrapText title>{TITLE}</ZhWrapText>
        </h3>
        <p>
          <ZhWrapText clauses>{LINE}</ZhWrapText>
        </p>
      </div>
    </div>
  );
}
