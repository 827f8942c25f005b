// A small studio: paths of light through a scene of distances, seen straight from the front.
uniform int zero, take;
out vec4 result;

const vec3 KEY = normalize(vec3(-.62, -.72, .66));
const float KEY_SPREAD = .34;
const vec3 KEY_LIGHT = vec3(1., .93, .82) * 2.5;

// Fractions of the roots of the first primes: takes spread evenly along them.
const float STRIDE[16] = float[](.41421356, .73205081, .23606798, .64575131, .31662479, .60555128, .12310563, .35889894,
  .79583152, .38516481, .56776436, .08276253, .40312424, .55743852, .85565460, .28010989);

uint state;
int draws;
/** Differs from pixel to pixel by luck, from take to take by plan as long as the path is young. */
float chance() {
  state = state * 747796405u + 2891336453u;
  uint word = ((state >> ((state >> 28u) + 4u)) ^ state) * 277803737u;
  uint luck = (word >> 22u) ^ word;
  int draw = draws++;
  if (draw < 16) return fract(float(luck >> 8u) / 16777216. + float(take) * STRIDE[draw]);
  luck = (luck ^ uint(take) * 2654435769u) * 2246822519u;
  return float((luck ^ (luck >> 15u)) >> 8u) / 16777216.;
}

/** What surrounds the scene: a pale ceiling, a warm floor, a lamp from behind and a dark wall for the brass. */
vec3 room(vec3 d, bool withKey) {
  float up = -d.y;
  vec3 c = mix(vec3(.46, .37, .33), vec3(.74, .86, 1.02), smoothstep(-.5, .7, up));
  c *= 1. - .68 * (1. - smoothstep(.1, .5, abs(up + .08))) * smoothstep(-.2, .5, d.z);
  c += vec3(1., .86, .74) * 2.6 * smoothstep(.62, .8, dot(d, normalize(vec3(.86, -.34, -.36))));
  c += vec3(.7, .86, 1.) * 1.1 * smoothstep(.72, .86, dot(d, normalize(vec3(.8, -.1, .62))));
  if (withKey) c += KEY_LIGHT * 3.2 * smoothstep(cos(KEY_SPREAD), cos(KEY_SPREAD * .82), dot(d, KEY));
  return c;
}

bool meet(inout vec3 p, vec3 d, float far) {
  float t = 0.;
  for (int i = zero; i < 150; i++) {
    float s = scene(p + d * t).x;
    if (s < .18) { p += d * t; return true; }
    t += s * .92;
    if (t > far) return false;
  }
  return false;
}

vec3 slope(vec3 p) {
  vec3 n = vec3(0.);
  for (int i = zero; i < 4; i++) {
    vec3 e = .5773 * (2. * vec3(((i + 3) >> 1) & 1, (i >> 1) & 1, i & 1) - 1.);
    n += e * scene(p + e * .6).x;
  }
  return normalize(n);
}

vec3 around(vec3 n, float spread) {
  float a = 6.2831853 * chance(), c = 1. - chance() * spread, s = sqrt(max(0., 1. - c * c));
  vec3 u = normalize(abs(n.z) < .9 ? cross(n, vec3(0., 0., 1.)) : cross(n, vec3(1., 0., 0.)));
  return u * cos(a) * s + cross(n, u) * sin(a) * s + n * c;
}

vec3 scattered(vec3 n) {
  float a = 6.2831853 * chance(), z = 2. * chance() - 1., s = sqrt(1. - z * z);
  return normalize(n * 1.0001 + vec3(cos(a) * s, sin(a) * s, z));
}

vec4 follow(vec3 p, vec3 d) {
  vec3 light = vec3(0.), tint = vec3(1.);
  bool mirrored = false;
  for (int bounce = zero; bounce < 5; bounce++) {
    if (!meet(p, d, 1400.)) {
      if (bounce == 0) return vec4(0.);
      light += tint * room(d, mirrored);
      break;
    }
    if (bounce == 4) {
      light += tint * .3;
      break;
    }
    vec3 n = slope(p);
    Matter m = matterOf(p, scene(p).y, n);
    light += tint * m.glow;
    p += n * .5;
    float facing = max(dot(n, -d), 0.);
    float shine = m.metal ? 1. : m.gloss * (.04 + .96 * pow(1. - facing, 5.));
    // Rare bright reflections make grains: take more of them, each for less.
    float chosen = m.metal ? 1. : clamp(shine * 4., m.gloss * .3, .8);
    if (chance() < chosen) {
      tint *= shine / chosen;
      if (m.metal) tint *= m.colour + (1. - m.colour) * pow(1. - facing, 5.);
      d = reflect(d, n);
      d = normalize(d + m.rough * (scattered(d) - d));
      if (dot(d, n) <= 0.) d = reflect(d, n);
      mirrored = true;
      continue;
    }
    tint *= m.colour * (1. - shine) / (1. - chosen);
    vec3 lamp = around(KEY, 1. - cos(KEY_SPREAD));
    float lit = dot(n, lamp);
    vec3 q = p;
    if (lit > 0. && !meet(q, lamp, 700.)) light += tint * KEY_LIGHT * lit;
    light += tint * m.fuzz * pow(1. - facing, 3.) * .35;
    d = scattered(n);
    mirrored = false;
  }
  return vec4(min(light, 12.), 1.);
}

void main() {
  state = uint(gl_FragCoord.x) * 1973u + uint(gl_FragCoord.y) * 92771u + 1u;
  state ^= state >> 13u;
  chance();
  draws = 0;
  result = follow(vec3(gl_FragCoord.xy + vec2(chance(), chance()) - .5, 420.), vec3(0., 0., -1.));
}
