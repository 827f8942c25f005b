/*
 * Draws what lies behind and beside the clock, with a branch for each layout: a blurred cover or
 * shapes for "l3", a decoration with an optional glow for "l2", and the sliding side card for
 * "l1". The stage supplies the scale for blur and glow, and canvasBox turns it into the place of
 * the inner canvas. A custom background takes away the grounds, but the decoration and the side
 * card stay.
 */
import type { CSSProperties } from 'react';
import { useContext } from 'react';
import type { DisplayWorld } from '../../worlds/displayWorld';
import type { BedsidePrefs } from '../bedsidePrefs';
import { CANVAS_HEIGHT, CANVAS_WIDTH } from '../canvas';
import { canvasBox } from '../canvasBox';
import { SideCardSwap } from '../cards/SideCardSwap';
import type { SideCardMotion } from '../cards/sideCard';
import type { SideCards } from '../cards/useSideCards';
import { useBedsideStage } from '../useBedsideStage';
import { accentOf } from '../worldLook';
import { BedsideDecoration } from './BedsideDecoration';
import { GeoBackdrop } from './GeoBackdrop';
import { LayoutMotionContext } from './LayoutMotion';
import './BedsideBackdrop.css';

export interface BackdropProps {
  readonly world: DisplayWorld | null;
  readonly prefs: BedsidePrefs;
  /** The user has put a background of their own behind everything. */
  readonly custom: boolean;
  readonly sideCards: SideCards;
  readonly cardMotion: SideCardMotion | null;
}

/** From the middle of the canvas to its corners. */
const HALO_RADIUS = Math.hypot(CANVAS_WIDTH, CANVAS_HEIGHT) / 2;

/** What the large clock of "l3" stands on: its own picture, far out of focus, or dark shapes in its colour. */
function WorldGround({ world, scale }: { readonly world: DisplayWorld | null; readonly scale: number }) {
  // A transparent world gets the shapes even if it has a cover; its id is the seed, as text.
  if (world?.transparent) return <GeoBackdrop seed={String(world.id)} color={world.primaryColor} />;
  // Without a cover, or without a world, only the coloured div remains, in #050505 if no frame
  // gives an edge. The blur follows the stage: 38px at scale 1, 19px at 0.5.
  const cover = world?.coverImageUrl;
  return (
    <div className="bq-bedside-art" style={{ '--edge': world?.frame?.edge ?? '#050505' } as CSSProperties}>
      {cover && <img src={cover} alt="" style={{ filter: `blur(${38 * scale}px) brightness(0.32)` }} />}
    </div>
  );
}

/** The ground of one layout, with what belongs to it beside the clock. */
export function BedsideBackdrop({ world, prefs, custom, sideCards, cardMotion }: BackdropProps) {
  const stage = useBedsideStage();
  // Matters only to the side card below: a layout that is not current is marked as leaving
  // whatever entering says, and a current one that is not entering has no mark.
  const { current, entering } = useContext(LayoutMotionContext);
  const { layout, background, hour12, sideCardScale } = prefs;
  const canvas = canvasBox(stage);
  // Undefined makes React leave out data-ground, so styles that depend on the attribute don't
  // apply over the user's own background.
  const ground = custom ? undefined : layout;
  if (layout === 'l3') {
    return (
      <div className="bq-bedside-backdrop" data-ground={ground}>
        {!custom && <WorldGround world={world} scale={stage.scale} />}
      </div>
    );
  }
  if (layout === 'l2') {
    // The radius is measured in canvas units, so the stage's scale turns it into pixels on the
    // screen. The cast is needed because CSSProperties doesn't know custom properties.
    const halo = { '--accent': accentOf(world), '--radius': `${HALO_RADIUS * stage.scale}px` } as CSSProperties;
    return (
      <div className="bq-bedside-backdrop" data-ground={ground}>
        {background === 'halo' && !custom && <div className="bq-bedside-halo-glow" style={halo} />}
        <div className="bq-bedside-canvas" style={canvas}>
          <BedsideDecoration world={world} background={background} hour12={hour12} />
        </div>
      </div>
    );
  }
  return (
    <div className="bq-bedside-backdrop" data-ground={ground}>
      <div className="bq-bedside-canvas" style={canvas}>
        <div className="bq-side-card-slide" data-motion={current ? (entering ? 'entering' : undefined) : 'leaving'}>
          <SideCardSwap cards={sideCards} motion={cardMotion} world={world} hour12={hour12} scale={sideCardScale} />
        </div>
      </div>
    </div>
  );
}
