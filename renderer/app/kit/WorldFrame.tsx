import { type ReactNode, useRef, useState } from 'react';
import { AntonNumber } from './AntonNumber';
import { cn } from './cn';
import { WorldActions } from './WorldActions';
import './WorldFrame.css';

interface Props {
  readonly world: { readonly title: string; readonly worldNo?: number | null };
  readonly onOpen?: () => void;
  /** Behind the number. */
  readonly ground?: ReactNode;
  readonly picture?: ReactNode;
  /** In the top right corner. */
  readonly badge?: ReactNode;
  /** Buttons that come up with the pointer or the focus. */
  readonly actions?: ReactNode;
  readonly name: string;
  /** Where the name isn't in the interface language. */
  readonly nameLang?: string;
  readonly caption?: string | false | null;
  readonly className?: string;
}

const isCut = ({ scrollWidth, clientWidth, scrollHeight, clientHeight }: Element): boolean =>
  scrollWidth > clientWidth || scrollHeight > clientHeight;

/** What all tiles of worlds share: one big button, the world's number behind its picture, its names below. */
export function WorldFrame({
  world,
  onOpen,
  ground,
  picture,
  badge,
  actions,
  name,
  nameLang,
  caption,
  className,
}: Props) {
  // Hundreds of tiles, and one hand: the buttons come with its first touch. It is told by `over`, since no `enter` comes
  // from a dialog that has gone from above the tile.
  const [isTouched, setTouched] = useState(false);
  const names = useRef<HTMLDivElement>(null);
  const [cutNames, setCutNames] = useState<string>();
  const touch = () => {
    setTouched(true);
    const lines = [...(names.current?.children ?? [])];
    setCutNames(lines.some(isCut) ? lines.map(({ textContent }) => textContent).join('\n') : undefined);
  };
  return (
    <div className={cn('bq-world', className)}>
      {ground}
      <button
        type="button"
        className="bq-world-open bq-no-drag"
        aria-label={world.title}
        title={cutNames}
        onPointerOver={touch}
        onFocus={touch}
        onClick={onOpen}
      />
      <AntonNumber value={world.worldNo} outline className="bq-world-number" />
      {picture && <div className="bq-world-picture">{picture}</div>}
      <div ref={names} className="bq-world-names">
        <div className="bq-world-name" lang={nameLang}>
          {name}
        </div>
        {caption && <div className="bq-world-caption">{caption}</div>}
      </div>
      {badge && <div className="bq-world-badge">{badge}</div>}
      {actions && isTouched && <WorldActions>{actions}</WorldActions>}
    </div>
  );
}
