/**
 * Builds a fish as SVG text from a table of entries. Each entry names a body outline, may name a
 * tail, and brings its colours and a string of SVG marks, put together by small helpers when the
 * module loads. `paintFish` smooths the outline into a closed curve and uses it for filling,
 * clipping and shading, so marks may run past the fish and still end at its rim. Bodies, tails,
 * marks and eyes share one plane with y growing downwards, so a changed body can leave its marks
 * or eye in the wrong place.
 */
type Point = readonly [x: number, y: number];

/** Bodies with their fins, seen from the side, swimming to the left; the stem of the tail is at x 420. */
const bodies = {
  disc: [
    [46, 214],
    [82, 176],
    [128, 120],
    [196, 76],
    [276, 56],
    [352, 70],
    [402, 116],
    [414, 168],
    [430, 192],
    [430, 226],
    [414, 252],
    [398, 306],
    [342, 350],
    [262, 362],
    [186, 338],
    [124, 292],
    [80, 242],
  ],
  longnose: [
    [4, 222],
    [70, 206],
    [108, 168],
    [150, 112],
    [214, 76],
    [286, 62],
    [354, 80],
    [400, 124],
    [414, 172],
    [430, 194],
    [430, 226],
    [414, 250],
    [398, 302],
    [346, 346],
    [272, 356],
    [200, 332],
    [146, 288],
    [104, 238],
    [70, 226],
    [6, 230],
  ],
  angel: [
    [44, 214],
    [74, 168],
    [124, 118],
    [196, 88],
    [290, 76],
    [372, 78],
    [424, 104],
    [414, 152],
    [424, 184],
    [424, 232],
    [412, 262],
    [418, 316],
    [362, 338],
    [280, 340],
    [190, 326],
    [116, 290],
    [66, 244],
  ],
  sail: [
    [36, 212],
    [70, 166],
    [122, 118],
    [188, 82],
    [262, 44],
    [330, 8],
    [388, -16],
    [366, 54],
    [388, 128],
    [428, 184],
    [428, 230],
    [390, 276],
    [366, 336],
    [376, 408],
    [322, 386],
    [254, 356],
    [180, 322],
    [112, 282],
    [62, 240],
  ],
  tall: [
    [66, 216],
    [92, 172],
    [138, 126],
    [196, 78],
    [258, 8],
    [330, -52],
    [388, -78],
    [370, 6],
    [378, 96],
    [428, 186],
    [428, 228],
    [378, 316],
    [372, 404],
    [390, 486],
    [326, 462],
    [256, 402],
    [192, 344],
    [134, 296],
    [88, 250],
  ],
  oval: [
    [40, 214],
    [76, 170],
    [134, 122],
    [206, 96],
    [288, 92],
    [362, 112],
    [406, 158],
    [430, 188],
    [430, 228],
    [406, 258],
    [360, 300],
    [284, 322],
    [202, 320],
    [130, 296],
    [72, 250],
  ],
  steep: [
    [70, 312],
    [76, 262],
    [84, 206],
    [92, 150],
    [112, 108],
    [150, 88],
    [200, 92],
    [262, 116],
    [330, 150],
    [400, 186],
    [432, 200],
    [432, 220],
    [398, 236],
    [330, 276],
    [262, 318],
    [198, 346],
    [138, 352],
    [92, 336],
  ],
} as const satisfies Record<string, readonly Point[]>;

/**
 * Both shapes begin at x 418 with a stem from about y 192 to 228. The body is drawn over the tail
 * and hides the joint: `disc` reaches x 430 there, an overlap of 12. A new tail needs a similar
 * stem, or a gap may show.
 */
const tails = {
  fan: 'M418 192C452 176 478 158 500 150C492 188 492 230 500 270C478 262 452 244 418 228Z',
  fork: 'M418 194C456 172 492 138 530 122C506 168 494 192 490 210C494 228 506 254 530 298C492 282 456 248 418 226Z',
} as const;

/**
 * What one table entry may say. `paintFish` pastes `marks` in as they stand, so they must be whole
 * SVG elements; a broken one spoils the entire picture.
 */
interface Fish {
  readonly body: keyof typeof bodies;
  /**
   * Left out, the tail is a `fan`.
   */
  readonly tail?: keyof typeof tails;
  /** Back, side and belly. */
  readonly tones: readonly [string, string, string];
  readonly tailTone: string;
  /**
   * Colours only the small fin on the flank, which otherwise takes the side tone. Fins that belong
   * to the body outline get the body's gradient instead.
   */
  readonly finTone?: string;
  /** Bars, stripes and spots, back to front; they end where the fish ends. */
  readonly marks: string;
  /** A streamer from the back, in its colour. */
  readonly streamer?: string;
  /**
   * Needed where the usual place does not suit the body. On `steep` the rim lies near x 85 at y
   * 196, so an eye of radius 17 at the usual 100,196 would stick out in front.
   */
  readonly eye?: Point;
  /**
   * Colour of the ring around the pupil; left out, it is a pale cream.
   */
  readonly ring?: string;
}

/** An upright band from the back to the belly; `lean` moves its top, `bow` its middle. */
const bar = (x: number, width: number, color: string, lean = 0, bow = 0) =>
  `<path d="M${x + lean}-90Q${x + bow} 210 ${x - lean * 0.6} 500" stroke="${color}" stroke-width="${width}"/>`;

/**
 * A lengthwise band from x 30 to 540. A positive `rise` lifts its tail end, and `bow` moves the
 * control point, so the curve itself bends by about half of it. With y 92, rise 26 and bow -24 it
 * starts at 92, passes about 73.5 halfway and ends at 66.
 */
const stripe = (y: number, width: number, color: string, rise = 0, bow = 0) =>
  `<path d="M30 ${y}Q240 ${y + bow} 540 ${y - rise}" stroke="${color}" stroke-width="${width}"/>`;

/**
 * An ellipse around `x`, `y`. `width` and `height` are used as radii, so 90 and 130 give a patch
 * 180 wide and 260 high. `turn` is in degrees about its own centre, clockwise when positive.
 */
const patch = (x: number, y: number, width: number, height: number, color: string, turn = 0) =>
  `<ellipse cx="${x}" cy="${y}" rx="${width}" ry="${height}" fill="${color}" transform="rotate(${turn} ${x} ${y})"/>`;

/**
 * Joins the marks for index 0 to `count` - 1 without a separator. A callback leaves a mark out by
 * returning an empty string, as `dots` and `finRays` do.
 */
const many = (count: number, mark: (index: number) => string) =>
  Array.from({ length: count }, (_, index) => mark(index)).join('');

/** Rows of dots, each row set off against the last. */
const dots = (radius: number, gap: number, color: string, grow = 0) =>
  many(240, (index) => {
    // Sixteen dots to a row make 15 rows out of 240; the limits below drop those that fall too far
    // right or too low.
    const row = Math.floor(index / 16);
    // Odd rows move by half a gap. With a gap of 40, even rows start at 108 and odd ones at 128.
    const x = 108 + (index % 16) * gap + (row % 2) * (gap / 2);
    // At 0.86 of the gap between rows, a dot is nearly as far from its neighbours above and below
    // as from those beside it.
    const y = 40 + row * gap * 0.86;
    // The sine varies the size in the same way on each run: radius 9 with `grow` 3 stays between 6
    // and 12, and `grow` 0 keeps all dots equal.
    const size = radius + grow * Math.sin(index * 2.3);
    // With a gap of 40, the even rows keep nine dots, up to x 428, and the odd ones eight, up to
    // 408. Row 9 at y 349.6 is the last; row 10 would lie at 384.
    return x > 440 || y > 380 ? '' : `<circle cx="${x}" cy="${y.toFixed(1)}" r="${size.toFixed(1)}" fill="${color}"/>`;
  });

/**
 * The keys match the ids of `fish` in index.ts. No type ties the two lists together, so add or
 * rename a fish in both. Within `marks`, later shapes cover earlier ones: `fish-chevron` lays a
 * dark patch from x 392 over a yellow one from x 374, which leaves a yellow band 18 wide in front
 * of it.
 */
export const fishes = {
  'fish-bannerfish': {
    body: 'disc',
    tones: ['#f4f1e6', '#ffffff', '#e9e4d6'],
    tailTone: '#f8c51c',
    finTone: '#f8c51c',
    streamer: '#fffdf4',
    marks: `${patch(420, 120, 90, 130, '#f8c51c', -14)}${bar(168, 62, '#191a20', 46, 18)}${bar(336, 74, '#191a20', -74, 20)}${bar(84, 18, '#3a3b44', 26)}`,
  },
  'fish-longnose': {
    body: 'longnose',
    tones: ['#ffd21f', '#ffc400', '#ffdf52'],
    tailTone: '#efe6c4',
    marks: `<path d="M0 218L70 204L112 150L160 100L176 170L150 216Z" fill="#191a20" stroke="none"/><path d="M0 222L72 222L150 217L160 280L110 260L70 236Z" fill="#f6f4ea" stroke="none"/>${patch(396, 258, 12, 12, '#191a20')}`,
  },
  'fish-copperband': {
    body: 'longnose',
    tones: ['#f3f4f2', '#ffffff', '#e6e8ea'],
    tailTone: '#ece9dd',
    marks: `${bar(122, 16, '#f08a24', 22, 8)}${bar(188, 30, '#f08a24', 12, 6)}${bar(274, 32, '#f08a24', 0, 6)}${bar(366, 38, '#f08a24', -16, 6)}${bar(404, 9, '#33343d', -18, 6)}${patch(372, 116, 16, 16, '#191a20')}<circle cx="372" cy="116" r="19" stroke="#dff0ff" stroke-width="3"/>`,
  },
  'fish-chevron': {
    body: 'disc',
    tones: ['#f6f1e0', '#fffdf4', '#f1ead4'],
    tailTone: '#23232b',
    marks: `${many(11, (index) => `<path d="M${138 + index * 24} 40Q${174 + index * 24} 208 ${138 + index * 24} 380" stroke="#8b8794" stroke-width="4"/>`)}${patch(436, 210, 62, 170, '#f2b51d')}${patch(442, 210, 50, 160, '#23232b')}${bar(98, 26, '#23232b', 30, 8)}`,
  },
  'fish-spotted': {
    body: 'disc',
    tones: ['#f3dfa2', '#fbefc8', '#fff7e0'],
    tailTone: '#f7c33b',
    finTone: '#f7c33b',
    marks: `${dots(4.6, 22, '#7a5a34')}${patch(300, 42, 160, 34, '#f7c33b', 8)}${patch(300, 372, 150, 30, '#f7c33b', -6)}${bar(100, 24, '#2a231f', 30, 8)}`,
  },
  'fish-bluestripe': {
    body: 'disc',
    tones: ['#f79a1c', '#ffb52e', '#ffc95a'],
    tailTone: '#ffb52e',
    marks: `${many(9, (index) => stripe(92 + index * 30, 7, '#3f7fe0', 26 - index * 4, -24 + index * 4))}${patch(262, 112, 42, 34, '#1c1f33', -12)}${bar(104, 30, '#1c1f33', 32, 8)}${bar(126, 6, '#8ec5ff', 32, 8)}`,
  },
  'fish-raccoon': {
    body: 'disc',
    tones: ['#c77f14', '#f0ac1f', '#ffc93e'],
    tailTone: '#f2b021',
    marks: `${many(9, (index) => `<path d="M${150 + index * 34} 380L${250 + index * 34} 40" stroke="#9a5c12" stroke-width="7" opacity=".7"/>`)}${bar(146, 34, '#ffffff', 28, 10)}${bar(106, 48, '#17171c', 30, 8)}<path d="M150 84Q220 96 300 50" stroke="#17171c" stroke-width="36"/>${patch(424, 206, 20, 34, '#17171c')}`,
  },
  'fish-brown-banner': {
    body: 'disc',
    tones: ['#efe7da', '#fbf7ee', '#e8ddca'],
    tailTone: '#efe3bb',
    streamer: '#f7efe0',
    marks: `${patch(104, 160, 40, 70, '#7a4c30', 20)}${bar(190, 70, '#7a4c30', 30, 14)}${bar(348, 82, '#6a3f28', -60, 20)}${patch(418, 110, 50, 60, '#ecd58f', -20)}`,
  },
  'fish-moorish-idol': {
    body: 'sail',
    tones: ['#f7f3df', '#fffbe8', '#f3ecd2'],
    tailTone: '#17171c',
    streamer: '#fffdf4',
    marks: `${patch(330, 210, 74, 330, '#ffd84a')}${bar(152, 92, '#17171c', 34, 12)}${bar(366, 66, '#17171c', 12, 24)}${bar(408, 8, '#ffffff', 12, 24)}${patch(70, 186, 26, 10, '#f28a1e', -38)}${bar(204, 5, '#b9d9e8', 34, 12)}`,
  },
  'fish-emperor-angel': {
    body: 'angel',
    tones: ['#203a9a', '#2a55c8', '#2b3f9c'],
    tailTone: '#ffb01f',
    marks: `${many(13, (index) => stripe(84 + index * 21, 8, '#ffd23e', 62 - index * 5, -12))}${patch(96, 218, 74, 120, '#7f9de0')}${bar(112, 40, '#14162b', 22, 16)}${bar(136, 6, '#55c2ff', 22, 16)}<path d="M176 190Q196 250 172 322" stroke="#14162b" stroke-width="34"/><path d="M196 186Q216 250 192 326" stroke="#55c2ff" stroke-width="5"/>${patch(66, 232, 32, 26, '#f4f1ea')}`,
  },
  'fish-yellow-tang': {
    body: 'sail',
    tones: ['#f5c400', '#ffde17', '#ffe95c'],
    tailTone: '#ffdc1c',
    marks: `${patch(408, 208, 16, 4, '#ffffff')}${patch(260, 380, 150, 60, '#f2b705', -8)}`,
  },
  'fish-batfish': {
    body: 'tall',
    tones: ['#8d8576', '#c3b9a4', '#d9d0bc'],
    tailTone: '#a99c84',
    marks: `${patch(340, -40, 90, 130, '#6d6455', 22)}${patch(340, 450, 90, 130, '#6d6455', -22)}${bar(128, 28, '#3f382f', 34, 10)}${bar(206, 40, '#51483b', 34, 10)}${patch(420, 208, 26, 60, '#5b5143')}`,
  },
  'fish-scat': {
    body: 'disc',
    tones: ['#7a7a3c', '#b6a85a', '#e0d6a4'],
    tailTone: '#8c8448',
    marks: `${patch(230, 60, 180, 46, '#9a4a26', 6)}${dots(9, 40, '#2c2b1c', 3)}`,
  },
  'fish-moony': {
    body: 'disc',
    tones: ['#b9c7cf', '#eef4f6', '#ffffff'],
    tailTone: '#f4d341',
    finTone: '#f4d341',
    marks: `${patch(300, 46, 130, 36, '#f4d341', 10)}${patch(366, 62, 24, 22, '#2d3238', 30)}${bar(100, 14, '#3b434a', 26, 6)}${bar(150, 9, '#78868f', 26, 8)}`,
  },
  'fish-lookdown': {
    body: 'steep',
    tail: 'fork',
    tones: ['#9fb4c6', '#e8f1f6', '#ffffff'],
    tailTone: '#c7d6df',
    eye: [124, 172],
    streamer: '#dbe8ef',
    marks: `${patch(250, 196, 190, 34, '#c7e4f0', 9)}${patch(220, 262, 170, 26, '#f3e2ee', -4)}${patch(190, 104, 130, 20, '#6f93b4', 14)}`,
  },
  'fish-regal-angel': {
    body: 'angel',
    tones: ['#f08c12', '#ffab1f', '#ffc447'],
    tailTone: '#ffd23e',
    marks: `${many(7, (index) => bar(148 + index * 42, 23, '#1d2352', -6, 26) + bar(148 + index * 42, 13, '#d9ecff', -6, 26))}${patch(350, 70, 120, 26, '#2a3a9a', 4)}${patch(76, 226, 52, 60, '#ffb733')}${bar(106, 5, '#4aa3ff', 18, 10)}`,
  },
  'fish-powder-tang': {
    body: 'oval',
    tones: ['#3f8fe6', '#6ab8ff', '#8ecbff'],
    tailTone: '#e7f0ff',
    finTone: '#ffd52e',
    marks: `<path d="M130 112Q260 62 420 152" stroke="#ffd52e" stroke-width="52"/><path d="M132 136Q262 98 412 172" stroke="#16233f" stroke-width="6"/>${patch(72, 200, 62, 72, '#14182a')}${patch(112, 272, 40, 30, '#ffffff', 24)}<path d="M170 326Q280 342 400 276" stroke="#ffffff" stroke-width="34"/>${patch(416, 208, 18, 26, '#ffd52e')}`,
  },
  'fish-french-angel': {
    body: 'sail',
    tones: ['#22232c', '#2e303b', '#262833'],
    tailTone: '#2c2e39',
    ring: '#ffd23e',
    marks: `${many(170, (index) => {
      const row = Math.floor(index / 14);
      const x = 144 + (index % 14) * 23 + (row % 2) * 11;
      return `<path d="M${x} ${78 + row * 23}q9 9 0 18" stroke="#f3c62f" stroke-width="3.4"/>`;
    })}${patch(40, 226, 34, 22, '#e8e4d6')}`,
  },
} as const satisfies Record<string, Fish>;

/** One fish as an SVG text without a size of its own; streamers and fins may reach beyond 0 to 500. */
export function paintFish(fish: Fish): string {
  // One curve serves as fill, clip path, shading and inner rim, so these cannot drift apart.
  const outline = smooth(bodies[fish.body]);
  const [back, side, belly] = fish.tones;
  // An eye from the entry wins; otherwise the body decides. The gill line, the flank fin and its
  // rays are placed relative to the eye, so moving it moves them too: an eye at 100,196 starts the
  // gill line at 156,162.
  const [eyeX, eyeY] =
    fish.eye ?? (fish.body === 'longnose' ? [124, 192] : fish.body === 'tall' ? [122, 188] : [100, 196]);
  const tail = tails[fish.tail ?? 'fan'];
  const fin = fish.finTone ?? side;
  // Later elements cover earlier ones: streamer and tail lie under the body, the eye on top. Marks
  // are blurred inside the clipped group, so they are soft within but cut sharply at the rim, and
  // of the rim stroke of 5 only the inner 2.5 shows. The view box leaves room for `tall`, whose
  // points go from y -78 to 486. The ids are the same in each result, so every text needs a
  // document of its own; side by side in one page, `url(#whole)` could pick another fish's
  // outline.
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="-20 -130 600 640">
  <defs>
    <linearGradient id="body" x2="0" y2="1"><stop stop-color="${back}"/><stop offset=".45" stop-color="${side}"/><stop offset="1" stop-color="${belly}"/></linearGradient>
    <linearGradient id="round" x2="0" y2="1"><stop stop-color="#0a1230" stop-opacity=".34"/><stop offset=".22" stop-color="#fff" stop-opacity=".3"/><stop offset=".42" stop-color="#fff" stop-opacity="0"/><stop offset=".74" stop-color="#0a1230" stop-opacity="0"/><stop offset="1" stop-color="#0a1230" stop-opacity=".36"/></linearGradient>
    <linearGradient id="rear"><stop offset=".6" stop-color="#0a1230" stop-opacity="0"/><stop offset="1" stop-color="#0a1230" stop-opacity=".22"/></linearGradient>
    <pattern id="scales" width="13" height="11" patternUnits="userSpaceOnUse"><path d="M0 0q7 5.500 0 11M6.500-5.500q7 5.500 0 11M6.500 5.500q7 5.500 0 11" fill="none" stroke="#fff" stroke-opacity=".17" stroke-width="1.300"/></pattern>
    <clipPath id="whole"><path d="${outline}"/></clipPath>
    <clipPath id="tail"><path d="${tail}"/></clipPath>
    <filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="1.100"/></filter>
  </defs>
  <g id="fish">
    ${fish.streamer ? `<path d="M214 130V78C250 10 340-62 486-70C396-34 330 14 300 74V130Z" fill="${fish.streamer}"/><path d="M232 70C280 10 350-40 470-66" fill="none" stroke="#0a1230" stroke-opacity=".14" stroke-width="3"/>` : ''}
    <path d="${tail}" fill="${fish.tailTone}"/>
    <g clip-path="url(#tail)" stroke="#0a1230" stroke-opacity=".2" stroke-width="2.200">${many(9, (index) => `<path d="M412 210L540 ${110 + index * 25}"/>`)}</g>
    <path d="${outline}" fill="url(#body)"/>
    <g clip-path="url(#whole)">
      <g fill="none" filter="url(#soft)">${fish.marks}</g>
      <path d="M150 130H420V320H150Z" fill="url(#scales)" transform="translate(0 -16)"/>
      <g fill="none" stroke="#0a1230" stroke-opacity=".15" stroke-width="2">${finRays(bodies[fish.body])}</g>
      <path d="M-20-130H580V510H-20Z" fill="url(#rear)"/>
      <path d="${outline}" fill="url(#round)"/>
      <path d="${outline}" fill="none" stroke="#0a1230" stroke-opacity=".28" stroke-width="5"/>
    </g>
    <path d="M${eyeX + 56} ${eyeY - 34}Q${eyeX + 82} ${eyeY + 18} ${eyeX + 48} ${eyeY + 64}" fill="none" stroke="#0a1230" stroke-opacity=".26" stroke-width="4" stroke-linecap="round"/>
    <path d="M${eyeX + 82} ${eyeY + 34}q52-22 72 16q-20 34-66 12z" fill="${fin}" fill-opacity=".82" stroke="#0a1230" stroke-opacity=".22" stroke-width="2.500"/>
    <path d="M${eyeX + 92} ${eyeY + 40}l50 0M${eyeX + 92} ${eyeY + 46}l44 12" stroke="#0a1230" stroke-opacity=".2" stroke-width="2"/>
    <circle cx="${eyeX}" cy="${eyeY}" r="17" fill="${fish.ring ?? '#f7f0d2'}"/>
    <circle cx="${eyeX - 1}" cy="${eyeY}" r="11.500" fill="#0b0c14"/>
    <circle cx="${eyeX - 5}" cy="${eyeY - 5}" r="4" fill="#fff"/>
  </g>
</svg>`;
}

/** Short lines across the fins, from the rim towards the middle of the fish. */
function finRays(points: readonly Point[]): string {
  // Takes five places on each side of the outline, at 0, 0.2, 0.4, 0.6 and 0.8 of its length. They
  // lie on the straight lines between the points, not on the smoothed curve.
  return many(points.length * 5, (index) => {
    const [x, y] = along(points, index / 5);
    // Leaves out the head, left of x 170, and the flank, less than 92 above or below the middle at
    // y 210, so that lines appear only on the upper and lower fins.
    if (x < 170 || Math.abs(y - 210) < 92) return '';
    // The share of the way towards 230,210 that a line covers: 0.2 near the body, more on high
    // fins. The `disc` point 276,56 is 154 from the middle, which gives about 0.21 and a line to
    // 266,88; the `tall` point 388,-78 gives about 0.53 and a line to 304,74.
    const depth = 0.2 + Math.max(0, Math.abs(y - 210) - 150) / 420;
    return `<path d="M${x.toFixed(0)} ${y.toFixed(0)}L${(x + (230 - x) * depth).toFixed(0)} ${(y + (210 - y) * depth).toFixed(0)}"/>`;
  });
}

/**
 * Finds a point on the closed outline. The whole part of `place` picks the side and the fraction
 * the share of it. On `disc` with its 17 points, 16.4 lies between the last point 80,242 and the
 * first 46,214, at about 66.4,230.8. `place` must not be negative, as the remainder would then
 * miss the list.
 */
function along(points: readonly Point[], place: number): Point {
  const from = points[Math.floor(place) % points.length] ?? [0, 0];
  const to = points[(Math.floor(place) + 1) % points.length] ?? from;
  const share = place % 1;
  return [from[0] + (to[0] - from[0]) * share, from[1] + (to[1] - from[1]) * share];
}

/** A closed curve through all points. */
function smooth(points: readonly Point[]): string {
  // Wraps around at both ends, so the first point has the last one before it and the curve closes
  // without a special case. Adding the length once is enough, because the lowest index asked for
  // is -1.
  const at = (index: number): Point => points[(index + points.length) % points.length] ?? [0, 0];
  const curves = points.map((_, index) => {
    const [before, from, to, after] = [at(index - 1), at(index), at(index + 1), at(index + 2)];
    // Sets a control point a sixth of the way between the neighbours of `point`, forwards or
    // backwards by `sign`. Both curves that meet in a point thus share one direction there, and no
    // corner forms.
    const control = (point: Point, left: Point, right: Point, sign: number) =>
      `${(point[0] + (sign * (right[0] - left[0])) / 6).toFixed(1)} ${(point[1] + (sign * (right[1] - left[1])) / 6).toFixed(1)}`;
    // For the first side of `disc`, from 46,214 to 82,176, the controls come out as 46.3,203.0 and
    // 68.3,191.7.
    return `C${control(from, before, to, 1)} ${control(to, from, after, -1)} ${to[0]} ${to[1]}`;
  });
  // The last curve already ends in the first point; `Z` joins the ends of the path properly for
  // strokes.
  return `M${at(0)[0]} ${at(0)[1]}${curves.join('')}Z`;
}
