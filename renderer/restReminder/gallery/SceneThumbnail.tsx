import { useEffect, useRef } from 'react';
import { createScene } from '../scene/createScene';
import { MinerDirector } from '../scene/MinerDirector';
import { SCENE_HEIGHT, SCENE_WIDTH } from '../scene/RestScene';
import { createRestScene } from '../scenes/createRestScene';

/** By scene: several cards may show the same, and six seconds of building take a while. */
const pictures = new Map<string, HTMLCanvasElement>();

/** On a busy machine. */
const LONGEST_WAIT_MS = 400;

function pictureOf(id: string): HTMLCanvasElement {
  const known = pictures.get(id);
  if (known) return known;
  const canvas = document.createElement('canvas');
  const scene = createScene(canvas, { primary: true, index: 0 }, (...setting) => createRestScene(id, ...setting));
  const director = new MinerDirector(scene);
  director.work(8);
  director.advance(6.4);
  director.render();
  pictures.set(id, canvas);
  return canvas;
}

/** A scene with the miner at work, most of the screen covered. */
export function SceneThumbnail({ id }: { readonly id: string }) {
  const canvas = useRef<HTMLCanvasElement>(null);
  useEffect(() => {
    const context = canvas.current?.getContext('2d');
    if (!context) return;
    // Between frames: the page comes first, and most cards soon get a picture from the server.
    const draw = () => {
      context.clearRect(0, 0, SCENE_WIDTH, SCENE_HEIGHT);
      context.drawImage(pictureOf(id), 0, 0);
    };
    const waiting = requestIdleCallback(draw, { timeout: LONGEST_WAIT_MS });
    return () => cancelIdleCallback(waiting);
  }, [id]);
  return <canvas ref={canvas} className="bq-scene-picture" width={SCENE_WIDTH} height={SCENE_HEIGHT} />;
}
