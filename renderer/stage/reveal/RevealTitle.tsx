/*
 * Sets the title of a revealed world in one of two ways, chosen by titleForm from the text and the
 * interface language. A "fitted" title is sized by useAutoFitText, any other form brings its own
 * kind and size.
 */
import { useTranslation } from 'react-i18next';
import { useAutoFitText } from '../../app/kit/useAutoFitText';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { titleForm } from './titleForm';
import { useRevealTitleFit } from './useRevealTitleFit';
import './RevealTitle.css';

interface Props {
  readonly title: string;
}

const LARGEST = 76;
const SMALLEST = 56;
const LEADING = 1.1;

function FittedTitle({ title }: Props) {
  // The same leading goes to the measurement and to the style, so that what is measured matches
  // what is drawn.
  const element = useAutoFitText<HTMLHeadingElement>(title, true, LARGEST, SMALLEST, LEADING, 2, 'var(--px)');
  return (
    <h1 ref={element} className="bq-reveal-title bq-reveal-title--zh" style={{ lineHeight: LEADING }}>
      <ZhWrapText title>{title}</ZhWrapText>
    </h1>
  );
}

interface SetTitleProps extends Props {
  readonly kind: string;
  readonly size: number;
}

function SetTitle({ title, kind, size }: SetTitleProps) {
  return (
    <h1 ref={useRevealTitleFit(size)} className={`bq-reveal-title bq-reveal-title--${kind}`}>
      {title}
    </h1>
  );
}

export function RevealTitle({ title }: Props) {
  const form = titleForm(title, useTranslation().i18n.language);
  // The spread hands over kind and size from the form.
  return form.kind === 'fitted' ? <FittedTitle title={title} /> : <SetTitle title={title} {...form} />;
}
