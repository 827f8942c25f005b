import { canvasPlugin, disc, faded, glow, grain, lay, mixed, type Pen, sheet, sprite } from './canvasPicture';
import { hills, measureLand, rise } from './contourLines';
import { inksOf, lineWidth, paintCrosses, paintRelief, place } from './relief';
import { numberOf } from './values';

/** The crest runs across the whole map, and the path along it. */
const crestAt = (x: number) => 0.53 + 0.13 * Math.sin(x * 2.6 + 0.5) + 0.04 * Math.sin(x * 6.1);

/** From above a balloon is a sweet: twelve bent stripes. */
function peppermint(pen: Pen, color: string) {
  pen.fillStyle = '#fffdf8';
  disc(pen, 0, 0, 0.94);
  pen.fillStyle = color;
  for (let stripe = 0; stripe < 6; stripe++) {
    pen.save();
    pen.rotate((stripe * Math.PI) / 3);
    pen.beginPath();
    pen.moveTo(0, 0);
    pen.quadraticCurveTo(0.55, -0.22, 0.94, 0);
    pen.arc(0, 0, 0.94, 0, Math.PI / 6);
    pen.quadraticCurveTo(0.59, 0.08, 0, 0);
    pen.fill();
    pen.restore();
  }
  pen.fillStyle = mixed(color, '#ffffff', 0.5);
  disc(pen, 0, 0, 0.09);
}

/** Does not turn with the stripes: the sun stays where it is. */
function gloss(pen: Pen, ink: string) {
  const round = pen.createRadialGradient(-0.3, -0.35, 0.1, 0, 0, 0.95);
  round.addColorStop(0, 'rgba(255, 255, 255, 0.5)');
  round.addColorStop(0.45, 'rgba(255, 255, 255, 0)');
  round.addColorStop(1, faded(ink, 0.42));
  pen.fillStyle = round;
  disc(pen, 0, 0, 0.94);
}

/** A ridge from above; people walk along it, and now and then a balloon takes the same way. */
export default canvasPlugin('peppermint-ridge', 'Peppermint ridge', (paper, values) => {
  const { half } = paper;
  const inks = inksOf(values);
  const scale = numberOf(values, 'scale', 1.7);
  const rolling = hills(numberOf(values, 'place', 14.2));
  const heights = measureLand(paper, (x, y) => {
    const off = y - crestAt(x);
    const crest = 0.72 * Math.exp(-((off / 0.19) ** 2)) * (0.9 + 0.1 * Math.cos(x * 7));
    return crest + 0.2 * rise(x + 0.6, y - 0.08, 0.3) + 0.6 * rolling(x * scale, y * scale) - 0.14;
  });

  const map = sheet(paper, (pen) => {
    pen.fillStyle = inks.low;
    pen.fillRect(-half, 0, half * 2, 1);
    const soft = { ...values, colors: [mixed(inks.low, '#ffffff', 0.3), inks.high, mixed(inks.high, inks.ink, 0.7)] };
    paintRelief(pen, paper, soft, heights, { from: -0.42, to: 0.75, count: 15, shadow: 0.45 });
    paintCrosses(pen, paper, values, faded(inks.mark, 0.7));
    pen.strokeStyle = inks.mark;
    pen.lineWidth = Math.max(0.0024, lineWidth(values) * 2);
    pen.lineCap = 'round';
    pen.setLineDash([0.0001, 0.014]);
    pen.beginPath();
    for (let x = -half - 0.02; x < half + 0.03; x += 0.01) pen.lineTo(x, crestAt(x));
    pen.stroke();
    grain(pen, paper, 0.035);
  });

  const balloon = sprite(paper, 0.17, (pen) => peppermint(pen, inks.mark));
  const shine = sprite(paper, 0.17, (pen) => gloss(pen, inks.ink));
  const dark = mixed(inks.ink, '#000000', 0.2);
  const shade = sprite(
    paper,
    0.2,
    (pen) => {
      pen.fillStyle = faded(dark, 0.27);
      disc(pen, 0, 0, 0.72);
    },
    0.012,
  );
  const cloud = sprite(paper, 0.5, (pen) => {
    pen.scale(1, 0.6);
    glow(pen, 0, 0, 1, dark, 0.16);
  });

  return (pen, time) => {
    lay(pen, paper, map);
    // Two shadows of clouds that nobody sees.
    const reach = half * 2 + 1.2;
    for (const [start, y, edge] of [
      [0.35, 0.22, 1],
      [0.9, 0.74, 1.2],
    ] as const)
      place(pen, cloud, ((time / 260 + start) % 1) * reach - reach / 2, y, edge);

    // Five people, a rope's length apart, and back again.
    const trip = (time / 520 + 0.42) % 2;
    const first = (trip < 1 ? trip : 2 - trip) * (half * 2 + 0.3) - half - 0.15;
    for (let walker = 0; walker < 5; walker++) {
      const x = first - walker * 0.017 * (trip < 1 ? 1 : -1);
      const y = crestAt(x) - 0.0012 * Math.abs(Math.sin(time * 2 + walker * 2));
      pen.fillStyle = faded(dark, 0.4);
      disc(pen, x + 0.003, y + 0.005, 0.0052);
      pen.fillStyle = walker === 0 ? inks.mark : dark;
      disc(pen, x, y, 0.0052);
    }

    // Crosses in a minute and a half of every four; its shadow follows far below.
    const flight = ((time + 8) % 240) / 95;
    if (flight > 1) return;
    const x = (flight - 0.5) * (half * 2 + 0.5);
    const y = 0.3 + 0.05 * Math.sin(flight * 7);
    place(pen, shade, x + 0.09, y + 0.17, 0.2);
    place(pen, balloon, x, y, 0.17, time * 0.05);
    place(pen, shine, x, y, 0.17);
  };
});
