/*
 * Turns clay models into PNG pictures by drawing them with WebGL 2 in a browser page. One page
 * serves all shots of a camera: each shot has its shader text written here, then compiled, drawn
 * and read back in the page. The caller closes the camera when done, which closes the page but
 * leaves the browser open.
 */
import type { Browser } from 'playwright-core';
import type { Model } from './clay';
import { type ClayLook, fragmentText, VERTEX } from './clayShader';

export interface Shot extends ClayLook {
  readonly model: Model;
  readonly width: number;
  readonly height: number;
  /** Pixels for each unit of the model. */
  readonly scale: number;
  /** Only the lumps of these parts, lit and shaded by all. */
  readonly parts?: readonly [from: number, to: number];
  /** Rays for each pixel, along one edge. */
  readonly grid?: number;
}

export interface ClayCamera {
  /** A PNG as a data address. */
  take(shot: Shot): Promise<string>;
  close(): Promise<void>;
}

/**
 * What crosses into the page must survive serialising. A model's fields are functions and would
 * not, so the finished shader text goes instead.
 */
interface Film {
  readonly vertex: string;
  readonly fragment: string;
  readonly width: number;
  readonly height: number;
  readonly scale: number;
  readonly parts: readonly [number, number];
  readonly grid: number;
}

/** Runs in the page. */
function develop(film: Film): string {
  // The page gets this function as source text, so it can use its argument and the page's globals,
  // but no import or constant of this module.
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(film.width * film.scale);
  canvas.height = Math.round(film.height * film.scale);
  // The shader sums colours already multiplied by alpha, hence premultiplied. The buffer must be
  // preserved so that all strips are still there for toDataURL.
  const gl = canvas.getContext('webgl2', { premultipliedAlpha: true, preserveDrawingBuffer: true, antialias: false });
  if (!gl) throw new Error('The clay needs WebGL 2');
  const program = gl.createProgram();
  for (const [kind, text] of [
    [gl.VERTEX_SHADER, film.vertex],
    [gl.FRAGMENT_SHADER, film.fragment],
  ] as const) {
    const shader = gl.createShader(kind);
    if (!shader) throw new Error('No shader');
    gl.shaderSource(shader, text);
    gl.compileShader(shader);
    if (!gl.getShaderParameter(shader, gl.COMPILE_STATUS)) throw new Error(gl.getShaderInfoLog(shader) ?? 'No shader');
    gl.attachShader(program, shader);
  }
  gl.linkProgram(program);
  if (!gl.getProgramParameter(program, gl.LINK_STATUS)) throw new Error(gl.getProgramInfoLog(program) ?? 'No program');
  // biome-ignore lint/correctness/useHookAtTopLevel: a function of WebGL, not a hook
  gl.useProgram(program);
  gl.bindBuffer(gl.ARRAY_BUFFER, gl.createBuffer());
  // One triangle that reaches out to 3 covers the whole square from -1 to 1.
  gl.bufferData(gl.ARRAY_BUFFER, new Float32Array([-1, -1, 3, -1, -1, 3]), gl.STATIC_DRAW);
  gl.enableVertexAttribArray(0);
  gl.vertexAttribPointer(gl.getAttribLocation(program, 'at'), 2, gl.FLOAT, false, 0, 0);
  // The canvas height lets the shader turn y over: WebGL counts rows from the bottom, clay has y
  // down.
  gl.uniform4f(gl.getUniformLocation(program, 'view'), 0, 0, film.scale, canvas.height);
  // A negative first part switches the choice of parts off.
  gl.uniform2i(gl.getUniformLocation(program, 'wanted'), ...film.parts);
  gl.uniform1i(gl.getUniformLocation(program, 'grid'), film.grid);
  gl.viewport(0, 0, canvas.width, canvas.height);
  gl.enable(gl.SCISSOR_TEST);
  // In strips: a driver gives up on a picture that takes seconds.
  for (let row = 0; row < canvas.height; row += 24) {
    // A height of 272 takes 12 strips; the last reaches past the edge and fills 8 rows.
    gl.scissor(0, row, canvas.width, 24);
    gl.drawArrays(gl.TRIANGLES, 0, 3);
    gl.finish();
  }
  const address = canvas.toDataURL('image/png');
  // Browsers keep few contexts alive at once, so this one is given up, but only after the picture
  // is read.
  gl.getExtension('WEBGL_lose_context')?.loseContext();
  return address;
}

export async function openClayCamera(browser: Browser): Promise<ClayCamera> {
  const page = await browser.newPage();
  return {
    take: ({ model, width, height, scale, parts = [-1, -1], grid = 3, depth, touch }) => {
      const fragment = fragmentText(model, { depth, touch });
      return page.evaluate(develop, { vertex: VERTEX, fragment, width, height, scale, parts, grid });
    },
    close: () => page.close(),
  };
}
