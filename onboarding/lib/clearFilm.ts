import { clearPlainly } from './clearPlainly';

const VERTEX = `
attribute vec2 corner;
varying vec2 place;
void main() {
  place = vec2(corner.x / 2.0 + 0.5, 0.5 - corner.y / 2.0);
  gl_Position = vec4(corner, 0.0, 1.0);
}`;

const FRAGMENT = `
precision mediump float;
varying vec2 place;
uniform sampler2D frame;
void main() {
  vec3 colour = texture2D(frame, vec2(place.x, place.y / 2.0)).rgb;
  float alpha = texture2D(frame, vec2(place.x, 0.5 + place.y / 2.0)).r;
  gl_FragColor = vec4(colour * alpha, alpha);
}`;

function shaderOf(gl: WebGLRenderingContext, type: GLenum, source: string): WebGLShader | null {
  const shader = gl.createShader(type);
  if (!shader) return null;
  gl.shaderSource(shader, source);
  gl.compileShader(shader);
  return shader;
}

function linkProgram(gl: WebGLRenderingContext): WebGLProgram {
  const program = gl.createProgram();
  const shaders = [shaderOf(gl, gl.VERTEX_SHADER, VERTEX), shaderOf(gl, gl.FRAGMENT_SHADER, FRAGMENT)];
  for (const shader of shaders) if (shader) gl.attachShader(program, shader);
  gl.linkProgram(program);
  if (!gl.getProgramParameter(program, gl.LINK_STATUS)) throw new Error(gl.getProgramInfoLog(program) ?? 'not linked');
  return program;
}

/** What stands in for a graphics card where there is none. */
const EMULATED = /SwiftShader|llvmpipe|Basic Render/;

function cardOf(gl: WebGLRenderingContext): string {
  const names = gl.getExtension('WEBGL_debug_renderer_info');
  return String(names && gl.getParameter(names.UNMASKED_RENDERER_WEBGL));
}

function setUp(gl: WebGLRenderingContext): void {
  const program = linkProgram(gl);
  // biome-ignore lint/correctness/useHookAtTopLevel: this is WebGL, not React.
  gl.useProgram(program);
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
  gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 1, -1, -1, 1, 1, 1]), gl.STATIC_DRAW);
  const corner = gl.getAttribLocation(program, 'corner');
  gl.enableVertexAttribArray(corner);
  gl.vertexAttribPointer(corner, 2, gl.FLOAT, false, 0, 0);
  gl.bindTexture(gl.TEXTURE_2D, gl.createTexture());
  for (const filter of [gl.TEXTURE_MIN_FILTER, gl.TEXTURE_MAG_FILTER]) {
    gl.texParameteri(gl.TEXTURE_2D, filter, gl.LINEAR);
  }
  for (const wrap of [gl.TEXTURE_WRAP_S, gl.TEXTURE_WRAP_T]) gl.texParameteri(gl.TEXTURE_2D, wrap, gl.CLAMP_TO_EDGE);
}

/**
 * Draws films whose frames hold their colours above and their alpha below. All share one surface: browsers allow a page
 * few of them.
 */
export function createClearer({ onLost, onRestored }: { onLost(): void; onRestored(): void }) {
  let surface: HTMLCanvasElement | null = null;
  let gl: WebGLRenderingContext | null = null;
  let isReady = false;
  let isLost = false;
  let isEmulated = false;

  function open(): HTMLCanvasElement {
    const canvas = document.createElement('canvas');
    canvas.addEventListener('webglcontextlost', (event) => {
      event.preventDefault();
      isLost = true;
      isReady = false;
      onLost();
      console.warn('onboarding shared clock context lost');
    });
    canvas.addEventListener('webglcontextrestored', () => {
      isLost = false;
      onRestored();
      console.log('onboarding shared clock context restored');
    });
    gl = canvas.getContext('webgl', { alpha: true, premultipliedAlpha: true, antialias: false });
    if (gl) isEmulated = EMULATED.test(cardOf(gl));
    // Soft shadows of moving pictures cost the processor more than the pictures.
    document.body.classList.toggle('no-card', isEmulated);
    if (!gl) console.warn('onboarding clock context unavailable');
    return canvas;
  }

  /** Whether there is a surface to draw on. */
  function prepare(): boolean {
    surface ??= open();
    if (!gl || isLost || isEmulated) return false;
    if (!isReady) setUp(gl);
    isReady = true;
    return true;
  }

  return {
    /** Does early what takes long. */
    prepare(): void {
      try {
        prepare();
      } catch {
        // The first clock that needs it tries again, and says why not.
      }
    },

    /** Whether the film's frame stands on the canvas now; without a surface it never does. */
    async draw(video: HTMLVideoElement, context: CanvasRenderingContext2D): Promise<boolean> {
      const isOpen = prepare();
      if (isEmulated) await clearPlainly(video, context);
      if (!isOpen || !surface || !gl) return isEmulated;
      const { canvas } = context;
      const width = video.videoWidth;
      const height = Math.floor(video.videoHeight / 2);
      if (canvas.width !== width) canvas.width = width;
      if (canvas.height !== height) canvas.height = height;
      if (surface.width < width) surface.width = width;
      if (surface.height < height) surface.height = height;
      gl.viewport(0, 0, width, height);
      gl.texImage2D(gl.TEXTURE_2D, 0, gl.RGB, gl.RGB, gl.UNSIGNED_BYTE, video);
      gl.drawArrays(gl.TRIANGLE_STRIP, 0, 4);
      if (gl.isContextLost()) return false;
      context.globalCompositeOperation = 'copy';
      context.drawImage(surface, 0, surface.height - height, width, height, 0, 0, width, height);
      return true;
    },
  };
}
