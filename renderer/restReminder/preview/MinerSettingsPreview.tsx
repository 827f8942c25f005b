/*
 * Plays rest scenes in a loop on a small canvas, through cover, a few seconds of rest, exit and a
 * short pause. A MinerDirector holds the phase of the current round; the frame function moves it
 * on, cuts the rest short and starts the next round. Each start also puts the scene's key into
 * state, from which the name and the frame for plugin scenes are rendered.
 */
import { useRef, useState } from 'react';
import type { FlySettings } from '../../../shared/channels';
import { needsPlugin } from '../../../shared/restReminder/animations';
import { useLatest } from '../../app/motion/useLatest';
import { createScene } from '../scene/createScene';
import { MinerDirector } from '../scene/MinerDirector';
import { createRestScene } from '../scenes/createRestScene';
import { useAnimationChoices } from '../status/useAnimationChoices';
import { PluginScenePreview } from './PluginScenePreview';
import { useStageLoop } from './useStageLoop';

interface Props {
  readonly draft: Pick<FlySettings, 'restScene' | 'restMinutes' | 'digSeconds'>;
  readonly blocked: boolean;
}

/** Seconds of the break that are shown, and of the empty screen after it. */
const REST_SECONDS = 4;
const PAUSE_SECONDS = 1;

/** The chosen scene again and again, or all of them in turn. */
export function MinerSettingsPreview({ draft: { restScene, restMinutes, digSeconds }, blocked }: Props) {
  const { scenes, name } = useAnimationChoices();
  const stage = useRef<HTMLDivElement>(null);
  const [playing, setPlaying] = useState('wall');
  const isRandom = restScene === 'random';
  const shownKey = isRandom ? playing : restScene;
  const shown = scenes.find(({ key }) => key === shownKey);
  const coverSeconds = useLatest(digSeconds);
  const keys = scenes.map(({ key }) => key);

  useStageLoop(
    stage,
    blocked,
    (element, isStill) => {
      const canvas = element.querySelector('canvas');
      // With no scenes there is no next one to step to: the index would become NaN.
      if (!canvas?.getContext('2d') || keys.length === 0) return () => {};
      let index = 0;
      let idleSeconds = 0;

      function begin(surface: HTMLCanvasElement): MinerDirector {
        // With a fixed choice the index still counts but is not used, so the same scene repeats.
        const key = (isRandom && keys[index]) || restScene;
        setPlaying(key);
        const scene = createScene(surface, { primary: true, index: 0 }, (...setting) =>
          createRestScene(key, ...setting),
        );
        const next = new MinerDirector(scene);
        // The cover length is read only here, so a change of digSeconds takes effect with the next
        // round. A still picture stops 6.4 seconds into an 8-second cover, at 80 %.
        next.work(isStill ? 8 : coverSeconds.current);
        if (isStill) next.advance(6.4);
        return next;
      }

      let director = begin(canvas);
      return (seconds) => {
        if (!isStill) director.advance(seconds);
        if (director.phase === 'rest') {
          // Counts down from the real length of the break: with 8 minutes it is 480 seconds less
          // the age, although the rest is ended after 4.
          director.timer = Math.max(0, restMinutes * 60 - director.age);
          if (director.age >= REST_SECONDS) director.finish(false);
        } else if (director.phase === 'idle') {
          idleSeconds += seconds;
          if (idleSeconds >= PAUSE_SECONDS) {
            idleSeconds = 0;
            index = (index + 1) % keys.length;
            director = begin(canvas);
          }
        }
        director.render();
      };
    },
    [restScene, restMinutes, keys.join()],
  );

  return (
    <div ref={stage} className="bq-scene-stage">
      <canvas className="bq-scene-picture" />
      {shown && needsPlugin(shown) && <PluginScenePreview item={shown} duration={digSeconds} blocked={blocked} />}
      {isRandom && <span className="bq-scene-name">{name(shownKey)}</span>}
    </div>
  );
}
