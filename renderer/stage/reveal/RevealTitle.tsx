import { useTranslation } from 'react-i18next';
import { useAutoFitText } from '../../app/kit/useAutoFitText';
import { ZhWrapText } from '../../app/kit/ZhWrapText';
import { titleForm } from './titleForm';
import './RevealTitle.css';

interface Props {
  readonly title: string;
}

const LARGEST = 76;
const SMALLEST = 56;
const LEADING = 1.05;

function FittedTitle({ title }: Props) {
  const element = useAutoFitText<HTMLHeadingElement>(title, true, LARGEST, SMALLEST, LEADING);
  return (
    <h1 ref={element} className="bq-reveal-title bq-reveal-title--zh" style={{ lineHeight: LEADING }}>
      <ZhWrapText title>{title}</ZhWrapText>
    </h1>
  );
}

export function RevealTitle({ title }: Props) {
  const form = titleForm(title, useTranslation().i18n.language);
  if (form.kind === 'fitted') return <FittedTitle title={title} />;
  return (
    <h1
      className={`bq-reveal-title bq-reveal-title--${form.kind}`}
      style={{ fontSize: `calc(${form.size} * var(--px))`, lineHeight: form.leading }}
    >
      {title}
    </h1>
  );
}
