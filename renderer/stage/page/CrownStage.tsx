/*
 * Ties the crown, the twist, the floats and the poster wall together on one scaled canvas. Input
 * drives the crown, which reports its wind to `showWind` and, once it catches, calls `fire`. While
 * `firing` is set, input and swaps are closed; a `reel` from the twist replaces the floats until
 * `finish` is called, and a failure unlocks the crown and winds it back. Wind and the ids on
 * screen live in refs and sets that change without a render.
 */
import { type RefObject, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { trackHomeModule } from '../../app/analytics/usageEvents';
import { cn } from '../../app/kit/cn';
import { FaultBoundary } from '../../app/kit/FaultBoundary';
import { useReducedMotion } from '../../app/motion/reducedMotion';
import { ScaledStage } from '../../app/motion/ScaledStage';
import { useDocumentVisible } from '../../app/motion/useDocumentVisible';
import { CrownButton } from '../crown/CrownButton';
import { StageDial } from '../crown/StageDial';
import { useCrown } from '../crown/useCrown';
import { useCrownHints } from '../crown/useCrownHints';
import { useStageInput } from '../crown/useStageInput';
import { FloatingWorlds } from '../floats/FloatingWorlds';
import { createOnScreenWorlds } from '../floats/OnScreenWorlds';
import { PosterWall } from '../floats/PosterWall';
import { useFloats } from '../floats/useFloats';
import { failedRail, StageRail } from '../rail/StageRail';
import { readTodayResult } from '../todayResult';
import { loadTwistPool } from '../twist/dayContent';
import { TwistReel } from '../twist/TwistReel';
import { useStagePicks } from '../twist/useStagePicks';
import { type FloatsControl, useTwist } from '../twist/useTwist';
import { StageCopy } from './StageCopy';
import { STAGE_H, STAGE_W, stageGeometry } from './stageGeometry';
import './CrownStage.css';

/**
 * In stage units, from the middle of the dial down to the crown button.
 */
const CROWN_BELOW_DIAL = 272;

/** The stage stands without its decoration, too. */
const nothing = () => null;

interface Props {
  readonly owner: string | null;
  readonly signedIn: boolean;
  /** Takes input and moves. */
  readonly active: boolean;
  /** Twists once by itself. */
  readonly autoTwist: boolean;
  /** Told here, and not by a render: the crown has just caught. */
  readonly isTwisting: RefObject<boolean>;
  readonly onScrollDown: () => void;
}

/** The day's stage: whoever winds its crown gets a world. Winding draws straight onto the surface, without a render. */
export function CrownStage({ owner, signedIn, active, autoTwist, isTwisting, onScrollDown }: Props) {
  const { language } = useTranslation().i18n;
  // The unstretched size serves until `ScaledStage` reports its own; the dial's middle and the
  // rail's edge then follow in the next render.
  const [width, setWidth] = useState(STAGE_W);
  const [drop, setDrop] = useState(0);
  const { cx, cy, shift, railLeft } = stageGeometry(width, drop);
  // One pair of sets for the life of the stage, shared by the floats and the wall and changed in
  // place. New sets on a render would make both layers fill themselves again.
  const [onScreen] = useState(createOnScreenWorlds);
  // Read together: past midnight a new date must not stand beside yesterday's count.
  const [today] = useState(() => ({ date: new Date(), twists: readTodayResult(owner)?.twists ?? 0 }));

  const areaRef = useRef<HTMLDivElement>(null);
  const canvasRef = useRef<HTMLDivElement>(null);
  const ticksRef = useRef<SVGSVGElement>(null);
  // The current wind for the twist to read; state would cost a render for every turn.
  const windRef = useRef(0);
  // Joins two hooks that need each other: the twist controls the floats, but the floats need
  // `firing` from the twist to know whether they run. The twist therefore comes first and gets
  // this ref, which is filled further down.
  const floatsControl = useRef<FloatsControl>(null);

  // Half a wind, 0.5, becomes `--w: 0.500` and turns the ticks by 120 * 0.5 = 60.0 degrees.
  function showWind(wind: number): void {
    windRef.current = wind;
    canvasRef.current?.style.setProperty('--w', wind.toFixed(3));
    const { current: ticks } = ticksRef;
    if (!ticks) return;
    // Drops any inline transition, which would make the ticks trail behind the crown.
    ticks.style.transition = '';
    ticks.style.transform = `rotate(${(120 * wind).toFixed(1)}deg)`;
  }

  const picks = useStagePicks();
  const { firing, waiting, reel, failed, fire, finish } = useTwist({
    owner,
    canvasRef,
    ticksRef,
    windRef,
    cx,
    cy,
    floatsControl,
    // `crown` is declared below, so this may be called only once the render has got past it.
    onFailed() {
      crown.unlock();
      // Winding back resets both the ref and what is drawn, so the next wind starts from 0.
      showWind(0);
    },
  });
  // Writes to the parent's ref after the commit, so the parent can ask without being rendered
  // again.
  useEffect(() => {
    isTwisting.current = firing;
  }, [isTwisting, firing]);
  const { used, markUsed } = useCrownHints();
  const { control: crown, ...crownParts } = useCrown({
    onWind: showWind,
    onFire(isAuto) {
      // A twist that the stage starts by itself is not counted as use of the crown.
      if (!isAuto) trackHomeModule('crown', 0);
      void fire();
    },
    onUsed: markUsed,
  });

  // Guards the wheel and pointer input, the floats' interactivity and the spin button alike, so no
  // second twist can start from them while one is firing.
  const isReady = active && !firing;
  const isStill = useReducedMotion();
  // Stricter than `isReady`: a hidden document or reduced motion halts the swaps on both layers,
  // yet with reduced motion the crown can still be wound.
  const running = useDocumentVisible() && isReady && !isStill;
  const { floats, slots, freeze, reset } = useFloats(picks, onScreen, running);
  // Both callbacks are stable, so the handle is rarely replaced. It is set in the layout phase,
  // before the browser paints.
  useImperativeHandle(floatsControl, () => ({ freeze, reset }), [freeze, reset]);
  useStageInput({ areaRef, canvasRef, crown, cx, cy, enabled: isReady, autoTwist });

  // biome-ignore lint/correctness/useExhaustiveDependencies: picks that come late tell that the network is back
  useEffect(() => {
    // The twist asks again, and tells when there is nothing.
    loadTwistPool(language).catch(() => {});
  }, [language, picks]);

  // The wall appears for visitors who are not signed in, once picks are there. Wall, floats and
  // rail have a boundary each, so an error while rendering one of them leaves the dial and the
  // crown usable. The floats unmount while a reel is shown, but their list stays in `useFloats`
  // and returns with them.
  return (
    <div ref={areaRef} className="bq-st-area">
      <ScaledStage
        width={STAGE_W}
        height={STAGE_H}
        stretch
        stretchWidth
        onWidthChange={setWidth}
        onDropChange={setDrop}
        className="bq-st-box"
        canvasClassName={cn('bq-st', firing && 'is-firing', waiting && 'is-waiting', used && 'is-used')}
        canvasRef={canvasRef}
      >
        {!signedIn && picks && (
          <FaultBoundary fallback={nothing}>
            <PosterWall
              worlds={picks.wall}
              cx={cx}
              cy={cy}
              shift={shift}
              railLeft={railLeft}
              onScreen={onScreen}
              running={running}
            />
          </FaultBoundary>
        )}
        <StageDial cx={cx} cy={cy} ticksRef={ticksRef} />
        {!reel && (
          <FaultBoundary fallback={nothing}>
            <FloatingWorlds interactive={isReady} floats={floats} slots={slots} cx={cx} cy={cy} />
          </FaultBoundary>
        )}
        <StageCopy
          signedIn={signedIn}
          cx={cx}
          {...today}
          failed={failed}
          onScrollDown={onScrollDown}
          onSpin={() => isReady && crown.spin()}
        />
        <CrownButton x={cx} y={cy + CROWN_BELOW_DIAL} {...crownParts} />
        <FaultBoundary fallback={failedRail}>
          <StageRail onScrollDown={onScrollDown} />
        </FaultBoundary>
        {reel && <TwistReel reel={reel.seq} cx={cx} cy={cy} onDone={finish} />}
      </ScaledStage>
    </div>
  );
}
