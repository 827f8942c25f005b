/*
 * Fills the page's main element with an atlas of the miner: a card for each key of PixelFrames,
 * then one of the sign's digits and one of flying debris. A card's picture is drawn once, while
 * the card is made, on a small canvas that CSS enlarges, so nothing goes on running afterwards.
 */
import { drawSign, drawSprite } from '../art/draw';
import { pixelText } from '../art/font';
import { Palette, PixelFrames } from '../art/front';
import { createRestDebris } from '../effects/debris';

const LABELS: Readonly<Record<string, string>> = {
  UP: '举镐',
  DOWN: '落镐',
  'DOWN-DIG': '向下挖',
  gem: '蓝宝石',
  pick: '镐子',
  'walk-a': '走路 A',
  'walk-b': '走路 B',
  climb: '攀爬',
  'front-sign': '举牌',
  'front-sleep': '打盹',
  'dangle-0': '被拎起 A',
  'dangle-1': '被拎起 B',
  'wave-0': '挥手 A',
  'wave-1': '挥手 B',
};

const ZOOM = 6;
const HEIGHT = 42;

function card(caption: string, width: number, draw: (ctx: CanvasRenderingContext2D) => void): HTMLElement {
  const figure = document.createElement('figure');
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = HEIGHT;
  // The canvas keeps its few real pixels and only its CSS width grows: 42 pixels are shown 252px
  // wide.
  canvas.style.width = `${width * ZOOM}px`;
  canvas.style.background = Palette.INK;
  const ctx = canvas.getContext('2d');
  if (ctx) draw(ctx);
  const text = document.createElement('figcaption');
  text.textContent = caption;
  figure.append(canvas, text);
  return figure;
}

const frameCard = (name: string) =>
  card(`${LABELS[name] ?? ''} · ${name}`, 42, (ctx) => {
    // Sign and Z come before the sprite, so that the miner is painted over them where they meet.
    if (name === 'front-sign') drawSign(ctx, 21, 5, '20', 15);
    if (name === 'front-sleep') pixelText(ctx, 'Z', 32, 6);
    drawSprite(ctx, name, 21, 36);
  });

/** All that the miner is drawn of. */
export function showRestSheet(): void {
  const main = document.querySelector('main');
  if (!main) return;
  main.innerHTML = `
    <header>
      <p class="caption">BRISQUEL / PIXEL ATLAS</p>
      <h1>矿工动作帧表</h1>
      <p>原样保留 r7.1 像素帧 · 16 × 14 格 · HALO 贴纸白边</p>
      <a href="?">返回原型 ↗</a>
    </header>
    <div class="atlas"></div>`;
  main.querySelector('.atlas')?.append(
    ...Object.keys(PixelFrames).map(frameCard),
    card('粗体点阵 · 00:20', 48, (ctx) => drawSign(ctx, 24, 13, '00:20')),
    card('碎屑 · 原版弹道', 48, (ctx) => {
      const debris = createRestDebris(
        48,
        HEIGHT,
        () => HEIGHT,
        () => Palette.DIRT,
      );
      // No frame loop runs here, so one strike and one tick of 0.18 bring the debris into flight
      // before its only render.
      debris.strike({ x: 18, y: 24, w: 8 }, 0);
      debris.tick(0.18);
      debris.render(ctx);
    }),
  );
}
