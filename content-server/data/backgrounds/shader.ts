import { colorsOf, numberOf, rgb, type Values } from './values';

/** What a picture in a shader needs besides its own lines. */
interface ShaderPicture {
  /** Lines of GLSL that define `vec3 picture(vec2 at)`; see `prelude` for what they can use. */
  readonly code: string;
  /** Names of number parameters; each arrives as `uniform float`. */
  readonly numbers?: Readonly<Record<string, number>>;
  /** Colour parameters; each arrives as `uniform vec3 name[n]`, with as many entries as stand here. */
  readonly colors?: Readonly<Record<string, readonly string[]>>;
  /** Pictures made once, arriving as `uniform sampler2D`. */
  readonly textures?: (values: Values) => Readonly<Record<string, TexImageSource>>;
  /** Soft pictures look the same with fewer pixels. */
  readonly maxPixelCount: number;
  readonly subject?: Subject;
}

/** From where to where a picture must be seen on every display, in heights from its middle. */
export type Subject = readonly [left: number, right: number];

interface Instance {
  readonly resize: (width: number, height: number) => void;
  readonly dispose: () => void;
}

const prelude = `#version 300 es
precision highp float;
uniform vec2 size;
uniform float centre;
uniform float time;
out vec4 paint;

float hash(vec2 p) {
  vec3 q = fract(vec3(p.xyx) * 0.1031);
  q += dot(q, q.yzx + 33.33);
  return fract((q.x + q.y) * q.z);
}
float noise(vec2 p) {
  vec2 cell = floor(p), f = fract(p);
  f = f * f * f * (f * (f * 6.0 - 15.0) + 10.0);
  return mix(mix(hash(cell), hash(cell + vec2(1, 0)), f.x), mix(hash(cell + vec2(0, 1)), hash(cell + vec2(1, 1)), f.x), f.y);
}
float layers(vec2 p) {
  float sum = 0.0, share = 0.5;
  for (int i = 0; i < 4; i++) {
    sum += share * noise(p);
    p = mat2(1.6, 1.2, -1.2, 1.6) * p + 7.3;
    share *= 0.5;
  }
  return sum / 0.9375;
}
// A sheet at a place from 0 to 1 on it. It stands \`tall\` heights high in the picture, and its edges are as soft as a
// drawn pixel: displays have more of them than the canvas, and would show steps.
vec4 sheetAt(sampler2D sheet, vec2 inside, float tall) {
  return textureLod(sheet, inside, log2(float(textureSize(sheet, 0).y) / (tall * size.y)) + 0.4);
}
vec3 lay(vec3 color, vec4 sheet) { return color * (1.0 - sheet.a) + sheet.rgb; }
`;

/**
 * `at` runs from 0 to 1 upwards and by the same measure to the right, its middle at 0; past 1 on displays too narrow for
 * the subject. The dither hides banding.
 */
const epilogue = `
void main() {
  vec2 at = vec2((gl_FragCoord.x - 0.5 * size.x) / size.y + centre, gl_FragCoord.y / size.y);
  vec3 color = picture(at);
  paint = vec4(color + (hash(gl_FragCoord.xy + fract(time) * 61.0) - 0.5) / 160.0, 1.0);
}`;

/** The plugin that shows one such picture. */
export function shaderPlugin(id: string, name: string, picture: ShaderPicture) {
  return {
    apiVersion: 1,
    animation: { id, name, mount: (root: HTMLElement, values: Values) => mountShader(root, values, picture) },
  };
}

function mountShader(root: HTMLElement, values: Values, picture: ShaderPicture): Instance {
  const canvas = document.createElement('canvas');
  canvas.style.cssText = 'display:block;width:100%;height:100%';
  root.append(canvas);
  const attributes = values.webGlContextAttributes as WebGLContextAttributes | undefined;
  const graphics = canvas.getContext('webgl2', { alpha: false, antialias: false, ...attributes });
  return graphics ? play(graphics, canvas, values, picture) : plainGradient(canvas, values, picture);
}

function play(gl: WebGL2RenderingContext, canvas: HTMLCanvasElement, values: Values, picture: ShaderPicture): Instance {
  const textures = Object.entries(picture.textures?.(values) ?? {});
  const declarations = [
    ...Object.keys(picture.numbers ?? {}).map((name) => `uniform float ${name};`),
    ...Object.entries(picture.colors ?? {}).map(([name, list]) => `uniform vec3 ${name}[${list.length}];`),
    ...textures.map(([name]) => `uniform sampler2D ${name};`),
  ].join('\n');
  const program = startLinking(gl, `${prelude}${declarations}\n${picture.code}${epilogue}`);
  // The graphics process works on the program while this one paints and hands over the pictures.
  for (const [index, [, source]] of textures.entries()) {
    gl.activeTexture(gl.TEXTURE0 + index);
    gl.bindTexture(gl.TEXTURE_2D, gl.createTexture());
    gl.pixelStorei(gl.UNPACK_FLIP_Y_WEBGL, true);
    gl.pixelStorei(gl.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
    gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGBA, gl.RGBA, gl.UNSIGNED_BYTE, source);
    gl.generateMipmap(gl.TEXTURE_2D);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.LINEAR_MIPMAP_NEAREST);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_S, gl.MIRRORED_REPEAT);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_WRAP_T, gl.MIRRORED_REPEAT);
  }
  finishLinking(gl, program);
  for (const [index, [name]] of textures.entries()) gl.uniform1i(gl.getUniformLocation(program, name), index);
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
  gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW);
  gl.enableVertexAttribArray(0);
  gl.vertexAttribPointer(0, 2, gl.FLOAT, false, 0, 0);
  setUniforms(gl, program, values, picture);
  const size = gl.getUniformLocation(program, 'size');
  const centre = gl.getUniformLocation(program, 'centre');
  const time = gl.getUniformLocation(program, 'time');

  let drawnAt: number | null = null;
  const draw = (now: number) => {
    drawnAt = now;
    gl.uniform1f(time, pictureTime(now));
    gl.drawArrays(gl.TRIANGLES, 0, 3);
  };
  let frame = requestAnimationFrame(function next(now) {
    draw(now);
    frame = requestAnimationFrame(next);
  });
  return {
    resize(width, height) {
      const ratio = pixelRatio(values, width, height, picture.maxPixelCount);
      canvas.width = Math.max(1, Math.round(width * ratio));
      canvas.height = Math.max(1, Math.round(height * ratio));
      gl.viewport(0, 0, canvas.width, canvas.height);
      const view = viewOf(canvas.width, canvas.height, picture.subject);
      gl.uniform2f(size, canvas.width, view.height);
      gl.uniform1f(centre, view.centre);
      // A new size empties the canvas, and the next frame may come too late to hide that.
      if (drawnAt !== null) draw(drawnAt);
    },
    dispose() {
      cancelAnimationFrame(frame);
      gl.getExtension('WEBGL_lose_context')?.loseContext();
      canvas.remove();
    },
  };
}

/**
 * Seconds of the motion, which goes on when somebody tunes a value and the picture starts anew. Pictures are at their
 * best some way in; half a day later the shader's numbers would grow too coarse for smooth motion.
 */
export const pictureTime = (now: number): number => (now / 1000 + 40) % 43_200;

function setUniforms(gl: WebGL2RenderingContext, program: WebGLProgram, values: Values, picture: ShaderPicture): void {
  for (const [name, fallback] of Object.entries(picture.numbers ?? {})) {
    gl.uniform1f(gl.getUniformLocation(program, name), numberOf(values, name, fallback));
  }
  for (const [name, fallback] of Object.entries(picture.colors ?? {})) {
    const given = colorsOf(values, name, fallback);
    const list = fallback.map((_, index) => given[index % given.length] ?? '#000000');
    gl.uniform3fv(gl.getUniformLocation(program, name), list.flatMap(rgb));
  }
}

/**
 * How a display shows a picture: how many pixels its height is, and what stands in the middle from left to right. A
 * narrow one moves aside for the subject; where that isn't enough it shows all smaller, with more room above.
 */
export function viewOf(width: number, height: number, [left, right]: Subject = [0, 0]) {
  const fitting = right > left ? Math.min(height, width / (right - left)) : height;
  const half = width / fitting / 2;
  return { height: fitting, centre: Math.max(right - half, Math.min(left + half, 0)) };
}

/** Pixels of the canvas for each of the page: within what the host allows and what the picture can use. */
export function pixelRatio(values: Values, width: number, height: number, maxPixelCount: number): number {
  const allowed = Math.min(numberOf(values, 'maxPixelCount', maxPixelCount), maxPixelCount);
  const wanted = Math.min(window.devicePixelRatio || 1, numberOf(values, 'minPixelRatio', 2));
  return Math.min(wanted, Math.sqrt(allowed / Math.max(1, width * height)));
}

/**
 * How many lines a texture as tall as the picture needs, of `most` at best: more than the screen's share of the allowed
 * pixels would only take time.
 */
export function linesFor(values: Values, most: number): number {
  const allowed = numberOf(values, 'maxPixelCount', Number.POSITIVE_INFINITY);
  return Math.min(most, Math.ceil(Math.sqrt((allowed * screen.height) / screen.width)));
}

/** Asks for nothing back, as every answer would wait until the compiler is done. */
function startLinking(gl: WebGL2RenderingContext, fragment: string): WebGLProgram {
  const program = gl.createProgram();
  const vertex =
    '#version 300 es\nlayout(location = 0) in vec2 corner; void main() { gl_Position = vec4(corner, 0, 1); }';
  for (const [type, source] of [
    [gl.VERTEX_SHADER, vertex],
    [gl.FRAGMENT_SHADER, fragment],
  ] as const) {
    const shader = gl.createShader(type);
    if (!shader) throw new Error('The graphics context is lost.');
    gl.shaderSource(shader, source);
    gl.compileShader(shader);
    gl.attachShader(program, shader);
  }
  gl.linkProgram(program);
  return program;
}

function finishLinking(gl: WebGL2RenderingContext, program: WebGLProgram): void {
  if (!gl.getProgramParameter(program, gl.LINK_STATUS)) {
    const logs = gl.getAttachedShaders(program)?.map((shader) => gl.getShaderInfoLog(shader)) ?? [];
    throw new Error([...logs, gl.getProgramInfoLog(program)].filter(Boolean).join('\n') || 'Bad shader.');
  }
  // biome-ignore lint/correctness/useHookAtTopLevel: this is WebGL, not React.
  gl.useProgram(program);
}

/** Without a graphics context the colours still stand, only the motion is gone. */
function plainGradient(canvas: HTMLElement, values: Values, picture: ShaderPicture): Instance {
  const stops = Object.entries(picture.colors ?? {}).flatMap(([name, fallback]) => colorsOf(values, name, fallback));
  canvas.style.background = `linear-gradient(160deg, ${[...stops, stops[0]].join(', ')})`;
  return { resize: () => {}, dispose: () => canvas.remove() };
}
