/*
 * Puts one world on a stage and feeds every specimen of it the same options. The world's id leads
 * to its detail, the detail to a bundle path, and the bundle to the item that is played. The bench
 * supplies the time, ground and size, and the strip and the settings below send changes back
 * through the one handler. A clock's manifest travels the other way, from the specimens up to the
 * header and the own controls.
 */
import { type CSSProperties, useState } from 'react';
import type { WorldCardRecord } from '../../../../shared/channels';
import { isCalendar } from '../../../../shared/clockTypes';
import { AntonNumber, MonoLabel, StatusView } from '../../../app/kit';
import { LoadingOrbit } from '../../../app/kit/LoadingOrbit';
import type { ClockManifest, ClockValues } from '../../../codeClock/format';
import { useBundleEmojiGroup } from '../../../codeClock/useBundleEmojiGroup';
import { useOwnControls } from '../../../codeClock/useOwnControls';
import type { BenchProps } from './bench';
import { DayStrip } from './DayStrip';
import { Settings } from './Settings';
import { Specimen } from './Specimen';
import { useWorldDetail } from './useWorlds';

/**
 * Mixed sizes make differences in scale visible; the last one fills what remains.
 */
const SIDE_BY_SIDE = [120, 300, 'rest'] as const;
const LARGE = [800] as const;

/**
 * Translates the bench's time into parameters for the clock. 36516 becomes hour 10, minute 608 %
 * 60 = 8 and second 36, while null asks for the live mode.
 */
function timeParams(time: number | null): ClockValues {
  if (time === null) return { mode: 'live' };
  const [previewHour, previewMinute] = [Math.floor(time / 3600), Math.floor(time / 60) % 60];
  return { mode: 'preview', previewHour, previewMinute, previewSecond: time % 60 };
}

interface Props extends BenchProps {
  readonly world: WorldCardRecord;
}

/** One world, playing at several sizes on a ground of choice, with everything that can be changed about it. */
export function WorldBench({ world, bench, onChange }: Props) {
  const detail = useWorldDetail(world.id);
  // Null while the detail is loading or has failed, and undefined when the detail names no bundle.
  const bundlePath = detail.status === 'there' ? detail.result.bundle?.path : null;
  const { bundleEmojiGroup, bundleError, resetBundleCacheKey } = useBundleEmojiGroup(world.id, bundlePath);
  // Only the first item of the group is played; it is undefined until the bundle has been read.
  const item = bundleEmojiGroup?.[0];
  // Hooks must run on every render, so this one is also called while there is no item yet.
  const own = useOwnControls(item);
  const [manifest, setManifest] = useState<ClockManifest | null>(null);
  const options = {
    ownParams: { ...own.options.ownParams, ...timeParams(bench.time) },
    // This handler takes the place of the one in the own options, so it has to pass the manifest
    // on, or the own controls would not hear of it.
    onManifest(reported: ClockManifest) {
      setManifest(reported);
      own.options.onManifest(reported);
    },
  };
  const sizes = bench.isLarge ? LARGE : SIDE_BY_SIDE;
  // An item takes precedence over any error, and a bundle error over a failed detail; with none of
  // them the orbit turns. Only the bundle error offers a retry. The specimen key joins file and
  // size, so a new file mounts a fresh specimen and its measurement starts anew.
  return (
    <main className="bq-worlds-bench">
      <header>
        <AntonNumber value={world.worldNo} outline />
        <div>
          <h1 className="bq-title">{world.title}</h1>
          <p>{world.subtitle}</p>
        </div>
        {manifest && (
          <MonoLabel className="bq-muted">
            {manifest.id}
            <br />
            {manifest.frameRate ? `${manifest.frameRate} fps at most` : 'every frame'}
          </MonoLabel>
        )}
      </header>
      <div
        className="bq-worlds-stage"
        data-ground={bench.ground}
        style={{ '--colour': world.primaryColor ?? 'var(--bq-acc)' } as CSSProperties}
      >
        <div className="bq-worlds-shelf">
          {item ? (
            sizes.map((size) => (
              <Specimen key={`${item.codeClock.fileUrl}:${size}`} {...{ item, size, options, bench }} />
            ))
          ) : bundleError ? (
            <StatusView kind="error" message={bundleError} onRetry={resetBundleCacheKey} />
          ) : detail.status === 'failed' ? (
            <StatusView kind="error" message={detail.message} />
          ) : (
            <LoadingOrbit />
          )}
        </div>
        <button type="button" aria-pressed={bench.isLarge} onClick={() => onChange({ isLarge: !bench.isLarge })}>
          <MonoLabel>{bench.isLarge ? 'Side by side' : '800 px'}</MonoLabel>
        </button>
      </div>
      <DayStrip bench={bench} onChange={onChange} isFixed={isCalendar(world.clockType)} />
      <Settings bench={bench} onChange={onChange} own={own} />
    </main>
  );
}
