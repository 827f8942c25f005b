/**
 * Draws a lighthouse scene for one point of an endless loop, from back to front, with sea layers
 * slipped in between boat, cliff and tower. Everything is placed in a space 720 high with x 0 in
 * the middle, and beams, water and tower share the lamp's place. Motion comes from the share
 * alone; no state is kept between calls. The sines run through whole turns over the loop, so the
 * last picture meets the first; a fractional factor on an angle would make a jump.
 */
type Context = CanvasRenderingContext2D;

const TURN = Math.PI * 2;

/** One picture of the loop; `share` runs from 0 to 1, and 1 looks like 0 again. */
export function paintLighthouse(canvas: HTMLCanvasElement, share: number): void {
  const context = canvas.getContext('2d');
  if (!context) return;
  const { width, height } = canvas;
  // Replaces the transform instead of adding to it, so repeated calls on one canvas do not build
  // up. The backdrop spans x from -700 to 700, which fills canvases up to 1400 / 720 in
  // proportion, about 1.94 to 1.
  context.setTransform(height / 720, 0, 0, height / 720, width / 2, 0);
  context.globalCompositeOperation = 'source-over';
  // The lamp goes round three times while everything else happens once.
  const angle = share * TURN * 3;

  const sky = context.createLinearGradient(0, 0, 0, 480);
  sky.addColorStop(0, '#101a3d');
  sky.addColorStop(0.6, '#2c3a6e');
  sky.addColorStop(1, '#d77a66');
  context.fillStyle = sky;
  // Opaque over the whole scene, so it also wipes the picture of the call before. Below 480 the
  // gradient goes on in its last colour.
  context.fillRect(-700, 0, 1400, 720);
  paintStars(context, angle);
  paintClouds(context, share * TURN);
  paintBeams(context, angle);
  paintSea(context, angle, 0, 2);
  paintBoat(context, angle);
  // The range leaves out its end: layers 0 and 1 are painted before the boat, 2 after it, 3 and 4
  // after cliff and tower.
  paintSea(context, angle, 2, 3);
  paintCliff(context);
  paintKeeper(context, share);
  paintTower(context, angle);
  paintSea(context, angle, 3, 5);
}

const LAMP = { x: 268, y: 205 };

/** Two beams turn around the lamp: long when they point aside, short and bright when one looks at us. */
function paintBeams(context: Context, angle: number): void {
  context.globalCompositeOperation = 'lighter';
  for (const turn of [angle, angle + Math.PI]) {
    // A beam pointing straight at us has a reach near 0 and folds to a sliver; the brightness of
    // that moment comes from `facing`, in the halo and on the water. Pointing fully aside, it
    // reaches 1150 with a spread of 124.
    const aside = Math.sin(turn);
    const towards = Math.cos(turn);
    const reach = aside * 1150;
    const spread = 34 + 90 * Math.abs(aside) + 60 * Math.max(0, towards);
    const light = context.createLinearGradient(LAMP.x, 0, LAMP.x + reach, 0);
    const strength = 0.3 + 0.1 * Math.max(0, towards);
    light.addColorStop(0, `rgba(255, 226, 150, ${strength})`);
    light.addColorStop(0.5, `rgba(255, 214, 150, ${strength * 0.3})`);
    light.addColorStop(1, 'rgba(255, 214, 150, 0)');
    context.fillStyle = light;
    context.beginPath();
    context.moveTo(LAMP.x, LAMP.y - 7);
    context.lineTo(LAMP.x + reach, LAMP.y - spread + towards * 30);
    context.lineTo(LAMP.x + reach, LAMP.y + spread + towards * 30);
    context.lineTo(LAMP.x, LAMP.y + 7);
    context.fill();
  }
  context.globalCompositeOperation = 'source-over';
}

/** Which share of the light looks at us; there are two beams, so twice a turn. */
const facing = (angle: number) => Math.abs(Math.cos(angle)) ** 5;

function paintStars(context: Context, angle: number): void {
  context.fillStyle = '#fff3d8';
  for (let index = 0; index < 90; index++) {
    // The remainders scatter the stars but give the same places on each call, so they do not jump
    // between pictures. Index 1 lands at about x 347, y 152.
    const x = ((index * 0.7549) % 1) * 1360 - 680;
    const y = ((index * 0.5698) % 1) ** 1.5 * 330 + 10;
    // The first factor dims stars towards the horizon and stays above 0, since y stays below 340.
    // The twinkle speeds are the whole numbers 1 to 3, which keeps the loop closed.
    context.globalAlpha = (0.75 - y / 480) * (0.7 + 0.3 * Math.sin(angle * (1 + (index % 3)) + index));
    context.beginPath();
    context.arc(x, y, 0.9 + (index % 5) * 0.3, 0, TURN);
    context.fill();
  }
  context.globalAlpha = 1;
}

function paintClouds(context: Context, angle: number): void {
  for (const [x, y, size, color] of [
    [-420, 330, 1, '#8b5a78'],
    [-90, 372, 0.7, '#b56a70'],
    [470, 352, 0.9, '#9a5f76'],
  ] as const) {
    context.fillStyle = color;
    context.beginPath();
    const left = x + Math.sin(angle + x) * 6;
    context.roundRect(left - 130 * size, y, 260 * size, 22 * size, 11 * size);
    context.roundRect(left - 70 * size, y - 18 * size, 130 * size, 26 * size, 13 * size);
    context.roundRect(left - 10 * size, y + 14 * size, 190 * size, 18 * size, 9 * size);
    context.fill();
  }
}

const sea = ['#4a4f86', '#3a4680', '#2b3a72', '#1e2c5e', '#141f48'];

function paintSea(context: Context, angle: number, from: number, to: number): void {
  for (let layer = from; layer < to; layer++) {
    // Rest height, swell and wavelength grow with the layer, from 468 with a swell of 5 to 668
    // with 15.4. Odd layers run the other way.
    const top = (x: number) =>
      468 + layer * 50 + (5 + layer * 2.6) * Math.sin(x / (70 + layer * 22) + angle * (layer % 2 ? -1 : 1) + layer * 2);
    const trace = () => {
      context.beginPath();
      context.moveTo(-700, 720);
      for (let x = -700; x <= 700; x += 10) context.lineTo(x, top(x));
      context.lineTo(700, 720);
      context.closePath();
    };
    // Keeps the shadow to the water itself; without the restore, the strokes of light below would
    // cast one too.
    context.save();
    context.shadowColor = 'rgba(8, 12, 34, .5)';
    context.shadowBlur = 18;
    context.shadowOffsetY = -5;
    context.fillStyle = sea[layer] ?? '#141f48';
    trace();
    context.fill();
    context.restore();
    // The lamp lays a road of light on the water.
    context.save();
    trace();
    // Cuts the strokes off at the wave's edge. A clip can be undone by a restore, so this one must
    // not outlive the layer, or the next would be cut to it.
    context.clip();
    context.fillStyle = `rgba(255, 214, 140, ${(0.12 + 0.26 * facing(angle)) * (1 - layer * 0.13)})`;
    for (let row = 0; row < 4; row++) {
      const wide = (24 + layer * 15) * (1 + 0.35 * Math.sin(angle * 2 + row * 2.1 + layer));
      context.beginPath();
      context.ellipse(
        LAMP.x - 130 + Math.sin(angle + row + layer) * 9,
        top(LAMP.x) + 11 + row * 12,
        wide,
        2.2,
        0,
        0,
        TURN,
      );
      context.fill();
    }
    context.restore();
  }
}

function paintBoat(context: Context, angle: number): void {
  context.save();
  // Moving before turning makes the boat rock about its own origin. With the angle doubled it bobs
  // six times in a loop.
  context.translate(-250, 516 + 5 * Math.sin(angle * 2));
  context.rotate(0.05 * Math.sin(angle * 2 + 1));
  context.fillStyle = '#f6ead2';
  context.beginPath();
  context.moveTo(4, -92);
  context.quadraticCurveTo(56, -54, 46, -10);
  context.lineTo(4, -10);
  context.fill();
  context.fillStyle = '#ff7a45';
  context.beginPath();
  context.moveTo(-3, -80);
  context.quadraticCurveTo(-36, -44, -32, -10);
  context.lineTo(-3, -10);
  context.fill();
  context.fillStyle = '#2a1d3c';
  context.fillRect(-1.5, -96, 3, 92);
  context.beginPath();
  context.moveTo(-50, -6);
  context.lineTo(58, -6);
  context.quadraticCurveTo(44, 20, 20, 20);
  context.lineTo(-22, 20);
  context.quadraticCurveTo(-42, 18, -50, -6);
  context.fill();
  context.fillStyle = '#ffd57a';
  context.beginPath();
  context.arc(40, -14, 3.4, 0, TURN);
  context.fill();
  context.restore();
}

function paintCliff(context: Context): void {
  // The same outline twice, the second 34 lower, which leaves a lighter rim along the top.
  for (const [color, rise] of [
    ['#3b2c4e', 0],
    ['#241a38', 34],
  ] as const) {
    context.fillStyle = color;
    context.beginPath();
    context.moveTo(110 + rise * 1.6, 720);
    context.lineTo(134 + rise * 1.5, 566 + rise);
    context.lineTo(168 + rise, 548 + rise);
    context.lineTo(186 + rise, 492 + rise);
    context.lineTo(226 + rise * 0.6, 470 + rise);
    context.lineTo(330, 464 + rise);
    context.lineTo(420, 478 + rise);
    context.lineTo(476, 456 + rise);
    context.lineTo(700, 440 + rise);
    context.lineTo(700, 720);
    context.fill();
  }
  // The keeper's house: he is up.
  context.fillStyle = '#f1dcc0';
  context.fillRect(340, 430, 76, 49);
  context.fillStyle = '#c4473f';
  context.beginPath();
  context.moveTo(330, 432);
  context.lineTo(348, 402);
  context.lineTo(408, 402);
  context.lineTo(426, 432);
  context.fill();
  context.fillStyle = '#ffd57a';
  // `paintKeeper` repeats these two window rectangles as its clip; change them together, or he
  // shows on the wall.
  context.fillRect(354, 442, 14, 16);
  context.fillRect(386, 442, 14, 16);
}

/** He crosses his room with a cup, and looks out to the boat for a while. */
function paintKeeper(context: Context, share: number): void {
  const walk = (from: number, to: number) => Math.min(1, Math.max(0, (share - from) / (to - from)));
  // He starts hidden at 424, passes the right window, stands at 361 in the middle of the left one
  // from share 0.42 to 0.66, and ends hidden at 330. Being out of sight at both ends closes the
  // loop although the two places differ.
  const x = 424 - 63 * walk(0.3, 0.42) - 31 * walk(0.66, 0.74);
  context.save();
  context.beginPath();
  for (const left of [354, 386]) context.rect(left, 442, 14, 16);
  context.clip();
  context.fillStyle = '#5b3a4a';
  context.beginPath();
  context.arc(x, 449, 3, 0, TURN);
  context.roundRect(x - 4.5, 452.5, 9, 12, 3);
  context.fill();
  context.fillStyle = '#f6ead2';
  context.fillRect(x - 6, 454, 2.6, 3);
  context.restore();
}

function paintTower(context: Context, angle: number): void {
  const side = (y: number) => 19 + (y - 230) * 0.066;
  const band = (from: number, to: number, color: string) => {
    context.fillStyle = color;
    context.beginPath();
    context.moveTo(LAMP.x - side(from), from);
    context.lineTo(LAMP.x + side(from), from);
    context.lineTo(LAMP.x + side(to), to);
    context.lineTo(LAMP.x - side(to), to);
    context.fill();
  };
  for (let index = 0; index < 5; index++) band(230 + index * 49, 279 + index * 49, index % 2 ? '#d9503f' : '#f6ead2');
  const shade = context.createLinearGradient(LAMP.x - 34, 0, LAMP.x + 34, 0);
  shade.addColorStop(0, 'rgba(255, 240, 210, .18)');
  shade.addColorStop(0.45, 'rgba(40, 20, 60, 0)');
  shade.addColorStop(1, 'rgba(40, 20, 60, .5)');
  // Paints nothing, being transparent, but leaves the whole tower's outline as the current path
  // for the shading. The gradient is set afterwards because `band` overwrites the fill style.
  band(230, 475, '#00000000');
  context.fillStyle = shade;
  context.fill();
  context.fillStyle = '#2a1d3c';
  context.fillRect(LAMP.x - 27, 224, 54, 7);
  context.fillRect(LAMP.x - 4, 440, 8, 34);
  for (const y of [300, 396]) context.fillRect(LAMP.x - 3.5, y, 7, 12);
  context.fillStyle = '#ffe9ad';
  context.fillRect(LAMP.x - 13, 188, 26, 36);
  context.fillStyle = '#2a1d3c';
  for (const x of [-14, -1, 12]) context.fillRect(LAMP.x + x, 186, 2, 38);
  context.fillStyle = '#d9503f';
  context.beginPath();
  context.moveTo(LAMP.x - 20, 188);
  context.quadraticCurveTo(LAMP.x, 152, LAMP.x + 20, 188);
  context.fill();
  context.fillRect(LAMP.x - 1.5, 152, 3, 18);

  context.globalCompositeOperation = 'lighter';
  const flash = facing(angle);
  const halo = context.createRadialGradient(LAMP.x, LAMP.y, 2, LAMP.x, LAMP.y, 90 + 130 * flash);
  halo.addColorStop(0, `rgba(255, 240, 200, ${0.55 + 0.3 * flash})`);
  halo.addColorStop(0.12, `rgba(255, 220, 150, ${0.22 + 0.14 * flash})`);
  halo.addColorStop(0.4, `rgba(255, 214, 146, ${0.06 + 0.06 * flash})`);
  halo.addColorStop(0.7, `rgba(255, 210, 140, ${0.014 + 0.016 * flash})`);
  halo.addColorStop(1, 'rgba(255, 210, 140, 0)');
  context.fillStyle = halo;
  context.beginPath();
  // The radius of 230 lies beyond the halo's largest, 90 + 130 = 220, so no hard edge shows.
  context.arc(LAMP.x, LAMP.y, 230, 0, TURN);
  context.fill();
  // The nearest waves are painted next and must cover the tower's foot, not add light to it.
  context.globalCompositeOperation = 'source-over';
}
