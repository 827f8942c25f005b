/*
 * Supplies the figures for a rainy street seen through wet glass: a shelter with someone waiting,
 * and a taxi or a tram as the passing guest. `streetPlugin` calls `build` while it paints the
 * still street, which the road then mirrors, and `guest` for separate pictures that the shader
 * slides over it. Guests come in from the right and leave to the left, so both vehicles must face
 * left.
 */
import { disc, faded, glow, mixed, type Pen, shape } from './canvasPicture';
import { type Inks, ROAD, streetPlugin, walker } from './rainStreet';

/** A roof too narrow to help, and somebody under it without an umbrella. */
function stop(pen: Pen, { lampAt, dark }: Inks) {
  glow(pen, -0.41, 0.46, 0.42, lampAt(1), 1);
  pen.fillStyle = mixed(dark, '#000000', 0.2);
  pen.fillRect(-0.6, 0.28, 0.36, 0.018);
  // The posts end at ROAD + 0.01. The road is painted over everything below ROAD afterwards, so
  // the small excess leaves no gap at their feet.
  for (const x of [-0.58, -0.27]) pen.fillRect(x, 0.28, 0.01, ROAD - 0.27);
  pen.fillStyle = mixed(lampAt(1), '#ffffff', 0.4);
  pen.fillRect(-0.57, 0.3, 0.3, 0.01);
  walker(pen, -0.38, ROAD + 0.02, 0.31, mixed(dark, '#000000', 0.25));
}

function taxi(pen: Pen, { lampAt, dark }: Inks) {
  const body = lampAt(0);
  const x = 0.08;
  const floor = ROAD + 0.17;
  // Both glows come before the body, so the car covers their inner parts and the light seems to
  // come from behind it.
  glow(pen, x - 0.36, floor - 0.075, 0.28, lampAt(3), 0.75);
  glow(pen, x, floor - 0.3, 0.15, lampAt(3), 0.8);
  pen.fillStyle = faded('#000000', 0.5);
  pen.fillRect(x - 0.3, floor - 0.01, 0.6, 0.025);
  pen.fillStyle = mixed(body, dark, 0.1);
  pen.beginPath();
  pen.moveTo(x - 0.17, floor - 0.13);
  pen.bezierCurveTo(x - 0.1, floor - 0.26, x - 0.07, floor - 0.262, x + 0.04, floor - 0.262);
  pen.bezierCurveTo(x + 0.14, floor - 0.262, x + 0.16, floor - 0.22, x + 0.21, floor - 0.13);
  pen.fill();
  pen.beginPath();
  pen.roundRect(x - 0.31, floor - 0.145, 0.62, 0.12, [0.05, 0.03, 0.02, 0.02]);
  pen.fill();
  pen.fillStyle = mixed(dark, lampAt(3), 0.45);
  shape(pen, [
    [x - 0.135, floor - 0.142],
    [x - 0.075, floor - 0.235],
    [x + 0.015, floor - 0.24],
    [x + 0.015, floor - 0.142],
  ]);
  shape(pen, [
    [x + 0.03, floor - 0.142],
    [x + 0.03, floor - 0.24],
    [x + 0.115, floor - 0.232],
    [x + 0.165, floor - 0.142],
  ]);
  // The driver has a cap, and time.
  pen.fillStyle = mixed(dark, '#000000', 0.2);
  disc(pen, x - 0.055, floor - 0.187, 0.021);
  pen.fillRect(x - 0.086, floor - 0.2, 0.05, 0.007);
  pen.beginPath();
  pen.ellipse(x - 0.045, floor - 0.142, 0.038, 0.03, 0, Math.PI, 0);
  pen.fill();
  pen.fillStyle = mixed(dark, body, 0.15);
  for (let check = 0; check < 20; check++)
    pen.fillRect(x - 0.2 + check * 0.02, floor - 0.1 + (check % 2) * 0.012, 0.02, 0.012);
  pen.fillStyle = '#ffffff';
  pen.beginPath();
  pen.roundRect(x - 0.045, floor - 0.298, 0.09, 0.034, 0.008);
  pen.fill();
  disc(pen, x - 0.295, floor - 0.095, 0.018);
  pen.fillStyle = lampAt(1);
  pen.fillRect(x + 0.29, floor - 0.115, 0.02, 0.035);
  for (const wheel of [-0.18, 0.19]) {
    pen.fillStyle = '#08090c';
    disc(pen, x + wheel, floor - 0.025, 0.048);
    pen.fillStyle = mixed(dark, '#ffffff', 0.35);
    disc(pen, x + wheel, floor - 0.025, 0.022);
  }
}

function tram(pen: Pen, { lampAt, dark }: Inks) {
  // The tram ends at 0.8, inside the picture's edge at about 0.89. A longer one would be cut off,
  // and the cut would show as it slides away.
  const [left, top, wide, tall] = [-0.2, 0.24, 1.0, 0.46];
  glow(pen, left, top + tall - 0.07, 0.24, lampAt(1), 0.8);
  pen.fillStyle = mixed(lampAt(0), dark, 0.55);
  pen.beginPath();
  pen.roundRect(left, top, wide, tall, [0.07, 0.01, 0.01, 0.03]);
  pen.fill();
  pen.fillStyle = mixed(lampAt(1), '#ffffff', 0.6);
  pen.fillRect(left, top + 0.28, wide, 0.02);
  for (let index = 0; index < 7; index++) {
    const x = left + 0.03 + index * 0.14;
    pen.fillStyle = mixed(lampAt(1), '#ffffff', 0.35);
    pen.beginPath();
    pen.roundRect(x, top + 0.075, 0.115, 0.175, 0.012);
    pen.fill();
    // Windows 0, 3 and 6 stay empty. In the others the shoulders end exactly at the lower edge of
    // the window, top + 0.25.
    if (index % 3 === 0) continue;
    pen.fillStyle = mixed(dark, lampAt(1), 0.22);
    disc(pen, x + 0.05, top + 0.168, 0.021);
    pen.beginPath();
    pen.ellipse(x + 0.052, top + 0.25, 0.04, 0.062, 0, Math.PI, 0);
    pen.fill();
  }
  pen.fillStyle = '#ffffff';
  disc(pen, left + 0.02, top + tall - 0.07, 0.017);
  pen.fillStyle = mixed(dark, '#000000', 0.4);
  pen.fillRect(left + 0.05, top + tall, wide, 0.03);
}

export default streetPlugin('rain', 'Rain', {
  build: (pen, inks, { street }) => street === 'tram' && stop(pen, inks),
  // Any value but 'tram' brings the taxi, and then `build` adds no shelter.
  guest: (pen, inks, { street }) => (street === 'tram' ? tram : taxi)(pen, inks),
});
