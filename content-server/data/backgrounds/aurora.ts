/*
 * Computes northern lights over a town by the water in a shader, pixel by pixel from the time. The
 * water line lies at a height of 0.25. Above it the sky, the hills and the shore are put together
 * in that order; below it the same steps run again for a mirrored place, stretched and shifted by
 * ripples, and the result is darkened. Bright curtains dim the stars behind them. The shore's
 * height and the town's measures are written into the source, so that each lamp's timing matches
 * the houses that the shore painting shares them with.
 */
import { paintShore, SHORE_TALL, TOWN } from './northernShore';
import { shaderPlugin } from './shader';

/** Curtains of light over a ridge and whoever lives below it, and once more in the water. */
const code = `
const float SHORE_TALL = ${SHORE_TALL.toFixed(2)};
float ridge(float x) {
  return 0.17 * pow(layers(vec2(x * 1.7 + place, 1.0)), 2.0) + 0.012 * noise(vec2(x * 17.0, 4.0));
}
// Snow lies at the foot of the far hills, and some of the light on the snow.
vec3 hill(vec2 at) { return mix(colors[2] * 1.9 + colors[0] * 0.13, colors[2] * 0.8, smoothstep(0.0, 0.085, at.y)); }
vec3 curtains(vec2 at, float t) {
  vec3 light = vec3(0);
  for (float i = 0.0; i < 3.0; i++) {
    float bend = layers(vec2(at.x * 0.9 + place + i * 5.1 + t * 0.05, t * 0.09 + i));
    float foot = 0.24 + i * 0.13 + 0.46 * (bend - 0.5);
    float above = at.y - foot;
    float rays = 0.35 + 0.65 * noise(vec2((at.x + bend * 1.4) * 15.0 + i * 9.0, t * 0.5))
      * (0.55 + 0.45 * noise(vec2((at.x + bend) * 52.0, t * 0.9)));
    float body = smoothstep(-0.05, 0.03, above) * exp(-max(above, 0.0) * (4.6 - i * 0.7));
    light += mix(colors[0], colors[1], smoothstep(0.02, 0.42, above)) * body * rays * (0.95 - i * 0.2);
  }
  return light * strength;
}
float stars(vec2 at) {
  vec2 grid = at * 95.0, cell = floor(grid);
  float draw = hash(cell);
  vec2 spot = 0.2 + 0.6 * vec2(hash(cell + 9.1), hash(cell + 4.7));
  float twinkle = 0.65 + 0.35 * sin(time * (0.6 + draw * 2.0) + draw * 90.0);
  return step(0.94, draw) * smoothstep(0.13, 0.0, length(fract(grid) - spot)) * twinkle * (0.25 + 0.75 * hash(cell + 2.0));
}
// A shooting star every two minutes or so, never twice in the same place.
float shooting(vec2 at) {
  float turn = floor(time / 130.0), since = mod(time, 130.0) - 90.0;
  if (since < 0.0 || since > 1.4) return 0.0;
  vec2 way = normalize(vec2(hash(vec2(turn, 3.0)) - 0.5, -0.35));
  vec2 off = at - vec2(hash(vec2(turn, 1.0)) - 0.5, 0.66) - way * since * 0.32;
  float behind = -dot(off, way);
  return smoothstep(0.0022, 0.0, abs(dot(off, vec2(-way.y, way.x)))) * step(0.0, behind) * exp(-behind * 16.0) * sin(since * 2.244);
}
// The land at the water's edge. Its lamps go out and on again, each in its own time.
vec3 inhabited(vec3 color, vec2 at) {
  vec2 inside = vec2(at.x / 2.4 + 0.5, at.y / SHORE_TALL);
  if (inside.y < 0.0 || inside.y > 1.0) return color;
  float own = hash(vec2(floor((at.x / ${TOWN.wide.toFixed(2)} + 0.5) * ${TOWN.houses.toFixed(1)}), 5.0));
  float late = smoothstep(0.0, 0.03, abs(fract(time / 700.0 + own) - 0.5) - 0.06 + step(abs(at.x - ${TOWN.church}), 0.04));
  color = lay(color, sheetAt(shore, inside, SHORE_TALL));
  return lay(color, sheetAt(lamps, inside, SHORE_TALL) * (homes > 0.5 ? late : 0.94 + 0.06 * sin(time * 0.7)));
}
vec3 sky(vec2 at, float t) {
  vec3 night = mix(colors[2] * 1.9 + 0.012, colors[2] * 0.55, smoothstep(0.05, 0.95, at.y));
  vec3 light = curtains(at, t);
  return night + light + (stars(at) + 1.2 * shooting(at)) * (1.0 - 0.6 * min(1.0, dot(light, vec3(0.6))));
}
vec3 picture(vec2 at) {
  float t = time * speed;
  float depth = 0.25 - at.y;
  bool isWater = depth > 0.0;
  // The water shows the same once more, drawn out and broken.
  float ripple = (noise(vec2(at.x * 7.0, depth * 130.0 / (0.3 + abs(depth) * 5.0) - t * 0.7)) - 0.5) * (0.02 + depth * 0.2);
  vec2 up = isWater ? vec2(at.x + ripple * 0.7, depth * 1.35 + abs(ripple) * 0.6) : vec2(at.x, -depth);
  float soft = isWater ? 0.012 : 0.003;
  vec3 color = mix(sky(up, t), hill(up), smoothstep(soft, -soft, up.y - ridge(up.x)));
  color = inhabited(color, isWater ? up * vec2(1.0, 0.8) : up);
  return isWater ? color * (0.62 - depth * 1.1) + colors[2] * 0.12 : color;
}`;

/**
 * The shader reads these settings by name. place shifts the noise behind ridge and curtains, so
 * another number gives another landscape. speed drives curtains and ripples only, because stars,
 * shooting stars and lamps use the plain time. homes works as a switch at 0.5: with the 0 given
 * here the lamps stay lit and just flicker between 0.88 and 1, above it each house goes dark in
 * its own time. Of the colors, the first is the curtains' foot, the second their upper part, and
 * the third the night, the hills and the water's tint.
 */
export default shaderPlugin('aurora', 'Aurora', {
  code,
  numbers: { place: 3, speed: 1, strength: 1, homes: 0 },
  colors: { colors: ['#37e7a2', '#5b4ddb', '#0a1430'] },
  textures: paintShore,
  maxPixelCount: 1_200_000,
});
