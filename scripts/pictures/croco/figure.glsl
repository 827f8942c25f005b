// The alligator, in the units of the design square: x to the right, y down, z towards the viewer.
struct Matter {
  vec3 colour;
  float gloss, rough;
  bool metal;
  vec3 glow, fuzz;
};

const float SKIN = 1., PALE = 2., FELT = 3., RIBBON = 4., BRASS = 5., EBONY = 6., IVORY = 7., EYE = 8., VINYL = 9.,
  PEARL = 10., TIE = 11., SCUTE = 12., LID = 13., CUFF = 14.;

const vec3 DIAL = vec3(469., 670., 166.);

float ball(vec3 p, float r) { return length(p) - r; }
float egg(vec3 p, vec3 r) {
  float a = length(p / r), b = length(p / (r * r));
  return b < 1e-5 ? -min(r.x, min(r.y, r.z)) : a * (a - 1.) / b;
}
float roll(vec3 p, vec3 a, vec3 b, float r, float s) {
  vec3 q = p - a, e = b - a;
  float h = clamp(dot(q, e) / dot(e, e), 0., 1.);
  return length(q - e * h) - mix(r, s, h);
}
float disc(vec3 p, float r, float h, float e) {
  vec2 d = vec2(length(p.xz) - r + e, abs(p.y) - h + e);
  return min(max(d.x, d.y), 0.) + length(max(d, 0.)) - e;
}
float ring(vec3 p, float r, float t) { return length(vec2(length(p.xz) - r, p.y)) - t; }
float melt(float a, float b, float k) {
  float h = max(k - abs(a - b), 0.) / k;
  return min(a, b) - h * h * k * .25;
}
vec2 turn(vec2 p, float a) { float c = cos(a), s = sin(a); return vec2(c * p.x - s * p.y, s * p.x + c * p.y); }

/** Distance to a bent line and how far along it the nearest point lies. */
vec2 bent(vec3 p, vec3 a, vec3 o, vec3 b) {
  float best = 1e9, at = 0.;
  vec3 c = a;
  for (int i = 1; i <= 10; i++) {
    float t = float(i) / 10.;
    vec3 n = mix(mix(a, o, t), mix(o, b, t), t), e = n - c, q = p - c;
    float h = clamp(dot(q, e) / dot(e, e), 0., 1.), d = length(q - e * h);
    if (d < best) { best = d; at = t - .1 + h * .1; }
    c = n;
  }
  return vec2(best, at);
}

vec3 curve(vec3 a, vec3 o, vec3 b, float t) { return mix(mix(a, o, t), mix(o, b, t), t); }

// The head looks to the left and a little to the viewer, its nose down.
const vec3 HEAD = vec3(520., 312., 10.);
const float YAW = .56, PITCH = .2;
const vec3 LEVEL = vec3(-cos(YAW), 0., sin(YAW));
const vec3 AHEAD = LEVEL * cos(PITCH) + vec3(0., sin(PITCH), 0.);
const vec3 DOWN = vec3(0., cos(PITCH), 0.) - LEVEL * sin(PITCH);
const vec3 ASIDE = vec3(sin(YAW), 0., cos(YAW));
vec3 inHead(vec3 p) { p -= HEAD; return vec3(dot(p, AHEAD), dot(p, DOWN), dot(p, ASIDE)); }
vec3 fromHead(vec3 q) { return HEAD + AHEAD * q.x + DOWN * q.y + ASIDE * q.z; }

const vec3 SOCKET = vec3(58., -84., 52.);

void add(inout vec2 all, float d, float kind) { if (d < all.x) all = vec2(d, kind); }

vec2 head(vec3 p) {
  vec3 q = inHead(p), s = vec3(q.xy, abs(q.z));
  float skin = egg(q - vec3(-12., -4., 0.), vec3(100., 90., 92.));
  skin = melt(skin, egg(s - vec3(16., 24., 50.), vec3(72., 52., 46.)), 26.);
  skin = melt(skin, egg(q - vec3(140., 6., 0.), vec3(152., 42., 64.)), 34.);
  skin = melt(skin, egg(q - vec3(256., 4., 0.), vec3(50., 42., 62.)), 30.);
  skin = melt(skin, ball(s - vec3(272., -30., 27.), 19.), 16.);
  skin = max(skin, -egg(s - vec3(285., -43., 31.), vec3(11., 11., 7.)));
  skin = melt(skin, ball(s - SOCKET + vec3(8., -6., 6.), 44.), 18.);
  // Whatever stands out from the skin does so by less than this.
  if (skin > 60.) return vec2(skin - 36., SKIN);
  vec2 all = vec2(skin, SKIN);
  vec3 e = s - SOCKET - vec3(6., -4., 4.);
  add(all, ball(e, 40.), EYE);
  // Heavy lids, level with the viewer rather than with the head: drooping outwards, they look at ease.
  float side = q.z < 0. ? -1. : 1.;
  vec3 w = AHEAD * e.x + DOWN * e.y + ASIDE * e.z * side;
  add(all, max(ball(e, 45.), dot(w, normalize(vec3(-.16 * side, 1., .3))) + 1.), LID);
  add(all, max(ball(e, 43.5), 25. - dot(w, normalize(vec3(.1 * side, 1., -.2)))), SKIN);
  add(all, egg(q - vec3(128., 48., 0.), vec3(140., 30., 56.)), PALE);
  for (int i = 0; i < 5; i++) {
    float x = 84. + float(i) * 41., z = 64. * sqrt(1. - pow((x - 150.) / 170., 2.)) - 4.;
    add(all, roll(s, vec3(x, 34., z), vec3(x + 2., i == 3 ? 68. : 59., z), 10., 2.), IVORY);
  }
  return all;
}

vec2 topHat(vec3 p) {
  vec3 q = inHead(p);
  vec3 h = q - vec3(-66., -88., 6.);
  h.xy = turn(h.xy, -.2);
  h.yz = turn(h.yz, -.1);
  vec3 brim = h;
  brim.y += h.z * h.z * .0019 - 4.;
  float felt = disc(brim, 134., 6.5, 6.) * .85;
  float flare = 1. - (h.y + 80.) * .0013;
  vec3 c = vec3(h.x / flare, h.y + 84., h.z / flare);
  felt = melt(felt, disc(c, 86., 84., 10.) * .88, 10.);
  felt = max(felt, -egg(c + vec3(0., 96., 0.), vec3(66., 18., 66.)));
  vec2 all = vec2(felt, FELT);
  add(all, disc(c - vec3(0., 58., 0.), 90., 20., 3.) * .88, RIBBON);
  return all;
}

vec2 body(vec3 p) {
  float skin = egg(p - vec3(478., 690., 0.), vec3(214., 222., 150.));
  skin = melt(skin, roll(p, vec3(488., 580., 0.), vec3(528., 350., -20.), 124., 84.), 40.);
  // Legs and feet, close to the front.
  skin = melt(skin, egg(p - vec3(362., 872., 60.), vec3(84., 70., 80.)), 24.);
  skin = melt(skin, egg(p - vec3(586., 872., 60.), vec3(84., 70., 80.)), 24.);
  skin = melt(skin, egg(p - vec3(330., 932., 110.), vec3(78., 30., 70.)), 16.);
  skin = melt(skin, egg(p - vec3(618., 932., 110.), vec3(78., 30., 70.)), 16.);
  if (skin > 60.) return vec2(skin - 36., SKIN);
  vec2 all = vec2(skin, SKIN);
  for (int i = 0; i < 4; i++) {
    vec3 at = mix(vec3(608., 352., -30.), vec3(630., 498., -30.), float(i) / 3.);
    add(all, roll(p, at - vec3(10., 0., 0.), at + vec3(22., 8., 0.), 19., 2.5), SCUTE);
  }
  for (int i = 0; i < 3; i++) {
    float x = float(i - 1) * 40.;
    add(all, roll(p, vec3(318. + x, 938., 168.), vec3(310. + x * 1.15, 950., 204.), 15., 4.), IVORY);
    add(all, roll(p, vec3(630. + x, 938., 168.), vec3(638. + x * 1.15, 950., 204.), 15., 4.), IVORY);
  }
  return all;
}

// The tail swings out to the knee and from there up to its tip.
const vec3 ROOT = vec3(600., 840., -50.), OUT = vec3(790., 960., -40.), KNEE = vec3(868., 800., -10.),
  UP = vec3(920., 690., 8.), TIP = vec3(836., 640., 20.);

vec2 tail(vec3 p) {
  vec2 low = bent(p, ROOT, OUT, KNEE), high = bent(p, KNEE, UP, TIP);
  float skin = min(low.x - mix(96., 46., low.y), high.x - mix(46., 12., high.y));
  if (skin > 60.) return vec2(skin - 36., SKIN);
  vec2 all = vec2(skin, SKIN);
  for (int i = 0; i < 9; i++) {
    float t = float(i) / 8.8, u = fract(t * 2.);
    bool first = t < .5;
    vec3 a = first ? ROOT : KNEE, o = first ? OUT : UP, b = first ? KNEE : TIP;
    vec3 at = curve(a, o, b, u), on = curve(a, o, b, u + .02);
    vec2 along = normalize(on.xy - at.xy);
    float r = first ? mix(96., 46., u) : mix(46., 12., u);
    vec3 q = p - at;
    q = vec3(dot(q.xy, along), dot(q.xy, vec2(-along.y, along.x)), q.z);
    add(all, roll(q, vec3(0., r - 8., 2.), vec3(r * .12 + 2., r * 1.12 + 15., 2.), r * .2 + 8., 2.5), SCUTE);
  }
  return all;
}

float cuff(vec3 p, vec3 at, vec3 towards, float r) {
  p -= at;
  vec3 a = normalize(towards);
  float h = dot(p, a), w = length(p - a * h);
  vec2 d = abs(vec2(w - r + 4., h)) - vec2(1., 12.);
  return min(max(d.x, d.y), 0.) + length(max(d, 0.)) - 3.;
}

vec2 arms(vec3 p) {
  float left = melt(roll(p, vec3(330., 510., 40.), vec3(268., 610., 70.), 46., 32.),
    roll(p, vec3(268., 610., 70.), vec3(262., 690., 130.), 32., 26.), 14.);
  float right = melt(roll(p, vec3(640., 530., 30.), vec3(716., 650., 80.), 48., 34.),
    roll(p, vec3(716., 650., 80.), vec3(664., 742., 150.), 34., 28.), 14.);
  float skin = min(left, right);
  if (skin > 90.) return vec2(skin - 70., SKIN);
  for (int i = 0; i < 3; i++) {
    float k = float(i) - 1.;
    skin = melt(skin, roll(p, vec3(660., 742. + k * 20., 164.), vec3(628. - k * 5., 738. + k * 25., 186.), 14., 12.), 6.);
    skin = melt(skin, roll(p, vec3(262., 690. + k * 21., 150.), vec3(228., 694. + k * 24., 186.), 14., 12.), 6.);
  }
  vec2 all = vec2(skin, SKIN);
  add(all, cuff(p, vec3(678., 718., 130.), vec3(52., -92., -70.), 38.), CUFF);
  add(all, cuff(p, vec3(263., 672., 116.), vec3(5., -80., -60.), 34.), CUFF);
  return all;
}

const vec3 BELL = vec3(109., 465., 232.);
const vec3 OPENING = normalize(vec3(-.08, -.8, .56));

vec2 saxophone(vec3 p) {
  const float Z = 150.;
  float d = roll(p, vec3(226., 440., Z), vec3(246., 770., Z), 13., 26.);
  vec3 u = p - vec3(186., 770., Z);
  float bow = length(vec2(length(u.xy) - 60., u.z)) - mix(36., 26., smoothstep(-60., 60., u.x));
  d = min(d, max(bow, -u.y));
  d = min(d, roll(p, vec3(126., 770., Z), vec3(118., 600., Z), 36., 42.));
  // The bell turns about its own axis and opens towards the viewer.
  vec3 b = p - BELL;
  float h = -dot(b, OPENING), r = length(b + OPENING * h);
  float wide = 40. + 36. * exp(-max(h, 0.) / 26.);
  float bell = max(abs(r - wide) * .62 - 2.5, max(-h, h - 150.));
  d = min(d, bell);
  float lip = length(vec2(r - 76., h)) - 4.5;
  d = min(d, lip);
  vec3 mouth = fromHead(vec3(316., 34., 0.));
  vec2 neck = bent(p, mouth, mouth + vec3(-64., 0., 10.), vec3(226., 446., Z));
  d = min(d, neck.x - mix(8., 12., neck.y));
  vec2 all = vec2(d, BRASS);
  if (d > 70.) return all - vec2(50., 0.);
  add(all, roll(p, fromHead(vec3(280., 32., 0.)), mouth, 15., 12.), EBONY);
  for (int i = 0; i < 5; i++) {
    float t = .1 + float(i) * .125;
    vec3 k = p - mix(vec3(226., 440., Z + 20.), vec3(246., 770., Z + 34.), t);
    add(all, disc(k.xzy, 13. + float(i), 5., 2.), BRASS);
    add(all, disc(k.xzy - vec3(0., 5., 0.), 8., 3., 2.), PEARL);
  }
  for (int i = 0; i < 2; i++) {
    vec3 k = p - vec3(121. + float(i) * 4., 672. + float(i) * 66., Z + 42.);
    add(all, disc(k.xzy, 25., 7., 3.), BRASS);
    add(all, ring(k.xzy - vec3(0., 7., 0.), 16., 2.5), BRASS);
  }
  add(all, ring(p - vec3(118., 602., Z), 43., 5.), BRASS);
  add(all, roll(p, vec3(150., 632., Z), vec3(232., 632., Z), 4., 4.), BRASS);
  add(all, roll(p, vec3(242., 462., Z + 8.), vec3(271., 748., Z + 12.), 3.5, 3.5), BRASS);
  return all;
}

vec2 record(vec3 p) {
  vec3 q = (p - DIAL).xzy;
  vec2 all = vec2(disc(q, 186., 7., 4.), VINYL);
  add(all, ring(q - vec3(0., 7., 0.), 162., 4.5), BRASS);
  return all;
}

vec2 bowTie(vec3 p) {
  vec3 q = p - vec3(500., 452., 118.);
  float far = ball(q, 86.);
  if (far > 20.) return vec2(far, TIE);
  q.xy = turn(q.xy, .1);
  vec3 w = vec3(abs(q.x), q.yz);
  float wing = egg(w - vec3(42., 0., 0.), vec3(36., 12. + w.x * .3, 14.));
  return vec2(min(wing * .8, egg(q, vec3(14., 17., 18.))), TIE);
}

void near(inout vec2 all, vec2 other) { if (other.x < all.x) all = other; }

/** Distance to the nearest surface and what it is made of. */
vec2 scene(vec3 p) {
  vec2 all = body(p);
  float d = egg(inHead(p) - vec3(110., -10., 0.), vec3(240., 140., 120.));
  vec2 h = d > 60. ? vec2(d, SKIN) : head(p);
  all = vec2(melt(all.x, h.x, h.y == SKIN && all.y == SKIN ? 22. : .01), h.x < all.x ? h.y : all.y);
  d = ball(p - vec3(770., 790., -20.), 260.);
  vec2 t = d > 40. ? vec2(d, SKIN) : tail(p);
  all = vec2(melt(all.x, t.x, 20.), t.x < all.x ? t.y : all.y);
  d = ball(p - vec3(570., 130., 10.), 165.);
  near(all, d > 20. ? vec2(d, FELT) : topHat(p));
  near(all, arms(p));
  near(all, record(p));
  near(all, bowTie(p));
  d = egg(p - vec3(180., 630., 175.), vec3(180., 290., 150.));
  near(all, d > 20. ? vec2(d, BRASS) : saxophone(p));
  return all;
}

vec3 paint(float r, float g, float b) { return pow(vec3(r, g, b) / 255., vec3(2.2)); }

Matter matterOf(vec3 p, float kind, inout vec3 n) {
  Matter m = Matter(paint(42., 128., 124.), .7, .35, false, vec3(0.), vec3(0.));
  if (kind == SKIN) {
    vec3 q = inHead(p);
    float chest = length((p.xy - vec2(494., 650.)) / vec2(118., 300.));
    float front = (1. - smoothstep(.98, 1.01, chest)) * smoothstep(66., 78., q.y) * step(0., p.z);
    float crease = smoothstep(.965, 1., sin(p.y * .23 + .0006 * pow(p.x - 494., 2.)));
    m.colour = mix(m.colour, paint(238., 216., 164.) * (1. - .45 * crease), front);
  }
  if (kind == PALE) m.colour = paint(240., 216., 160.);
  else if (kind == FELT) { m.colour = paint(232., 92., 70.); m.gloss = 0.; m.fuzz = vec3(1., .5, .4); }
  else if (kind == RIBBON) { m.colour = paint(30., 44., 62.); m.gloss = .6; }
  else if (kind == BRASS) { m.colour = vec3(.98, .67, .27); m.metal = true; m.rough = .1; }
  else if (kind == EBONY) { m.colour = paint(24., 24., 28.); m.gloss = 1.; m.rough = .06; }
  else if (kind == TIE) { m.colour = paint(236., 172., 62.); m.gloss = .3; m.rough = .4; }
  else if (kind == LID) m.colour = paint(30., 104., 108.);
  else if (kind == CUFF) { m.colour = paint(250., 240., 222.); m.gloss = .2; m.rough = .5; }
  else if (kind == SCUTE) m.colour = paint(24., 96., 100.);
  else if (kind == IVORY) { m.colour = paint(252., 240., 214.); m.gloss = .8; m.rough = .15; }
  else if (kind == PEARL) { m.colour = paint(250., 244., 232.); m.gloss = 1.; m.rough = .05; }
  else if (kind == VINYL) {
    m.colour = paint(14., 30., 30.);
    m.gloss = 1.;
    m.rough = .1;
    vec2 r = p.xy - DIAL.xy;
    n = normalize(n + vec3(normalize(r), 0.) * .5 * sin(length(r) * 2.1));
  } else if (kind == EYE) {
    vec3 q = inHead(p), s = vec3(q.xy, abs(q.z));
    vec3 e = normalize(s - SOCKET - vec3(6., -4., 4.));
    if (q.z < 0.) e.z = -e.z;
    float off = acos(clamp(dot(e, normalize(vec3(.72, .12, .68))), -1., 1.));
    m.colour = off < .26 ? paint(16., 20., 26.) : off < .52 ? paint(240., 178., 52.) : paint(252., 246., 230.);
    if (acos(clamp(dot(e, normalize(vec3(.78, -.02, .56))), -1., 1.)) < .095) m.glow = vec3(1.1);
    m.gloss = 1.;
    m.rough = .03;
  }
  return m;
}
