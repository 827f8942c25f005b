/*
 * Renders a picture with a fragment shader in a Chromium page and stores it as a WebP. `run` joins
 * two shader texts and hands them to `develop`, which draws the square once per take into a float
 * texture and turns the sum into colour and transparency. As `develop` is carried into the page as
 * source text, it can't reach this module's constants; what it needs must come in through `Film`.
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { launchChromium } from '../../e2e/chromium';
import { projectRoot } from '../project';

const EDGE = 1000;
const TAKES = 72;

const read = (name: string): string =>
  readFileSync(join(projectRoot, 'scripts', 'pictures', 'croco', `${name}.glsl`), 'utf8');

interface Film {
  readonly shader: string;
  readonly edge: number;
  readonly takes: number;
}

/** Runs in the page: adds up the takes and develops them into a WebP, as a data address. */
async function develop({ shader, edge, takes }: Film): Promise<string> {
  const gl = new OffscreenCanvas(edge, edge).getContext('webgl2');
  if (!gl?.getExtension('EXT_color_buffer_float') || !gl.getExtension('EXT_float_blend')) {
    throw new Error('The studio needs WebGL 2 with blending of floats');
  }
  const program = gl.createProgram();
  const add = (kind: number, text: string) => {
    const part = gl.createShader(kind);
    if (!part) throw new Error('No shader');
    // GLSL wants the version line first, so a text passed in must not bring its own.
    gl.shaderSource(part, `#version 300 es\nprecision highp float;precision highp int;${text}`);
    gl.compileShader(part);
    gl.attachShader(program, part);
    return part;
  };
  // Corners at -1,-1, at 3,-1 and at -1,3: one triangle that covers the whole picture without a
  // vertex buffer.
  add(gl.VERTEX_SHADER, 'void main(){gl_Position=vec4(gl_VertexID==1?3:-1,gl_VertexID==2?3:-1,0,1);}');
  const figure = add(gl.FRAGMENT_SHADER, shader);
  gl.linkProgram(program);
  if (!gl.getProgramParameter(program, gl.LINK_STATUS)) throw new Error(gl.getShaderInfoLog(figure) ?? 'No program');
  // biome-ignore lint/correctness/useHookAtTopLevel: a program of the graphics card, no hook
  gl.useProgram(program);
  gl.bindTexture(gl.TEXTURE_2D, gl.createTexture());
  gl.texStorage2D(gl.TEXTURE_2D, 1, gl.RGBA32F, edge, edge);
  gl.bindFramebuffer(gl.FRAMEBUFFER, gl.createFramebuffer());
  const sum = gl.getParameter(gl.TEXTURE_BINDING_2D);
  gl.framebufferTexture2D(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.TEXTURE_2D, sum, 0);
  gl.enable(gl.BLEND);
  // Colour and alpha of the takes are added up unweighted; the float texture lets the sum go
  // beyond 1.
  gl.blendFunc(gl.ONE, gl.ONE);
  gl.enable(gl.SCISSOR_TEST);
  for (let take = 0; take < takes; take += 1) {
    gl.uniform1i(gl.getUniformLocation(program, 'take'), take);
    // In strips: a driver gives up on a picture that takes seconds.
    for (let row = 0; row < edge; row += 50) {
      gl.scissor(0, row, edge, 50);
      gl.drawArrays(gl.TRIANGLES, 0, 3);
      gl.finish();
    }
  }
  const light = new Float32Array(edge * edge * 4);
  gl.readPixels(0, 0, edge, edge, gl.RGBA, gl.FLOAT, light);
  const picture = new ImageData(edge, edge);
  for (let index = 0; index < light.length; index += 4) {
    // Alpha summed over the takes. Where it is 0, `value` stays 0 instead of becoming a division
    // by zero.
    const cover = light[index + 3] ?? 0;
    for (let part = index; part < index + 3; part += 1) {
      const value = cover && (0.62 * (light[part] ?? 0)) / cover;
      // Bends brightness as film does: 1 becomes 2.54 / 3.16, about 0.80, and is stored as 231.
      // Very bright values would end near 1.03, hence the limit of 1 below.
      const film = (value * (2.51 * value + 0.03)) / (value * (2.43 * value + 0.59) + 0.14);
      picture.data[part] = 255 * Math.min(1, film) ** (1 / 2.2);
    }
    // A pixel fully covered in 36 of 72 takes comes out half transparent, which smooths the rim.
    picture.data[index + 3] = (255 * cover) / takes;
  }
  const canvas = document.createElement('canvas');
  canvas.width = edge;
  canvas.height = edge;
  canvas.getContext('2d')?.putImageData(picture, 0, 0);
  return canvas.toDataURL('image/webp', 0.86);
}

/** Photographs the alligator of the croco-jazz clock. Fewer takes than usual, given as an argument, make a draft. */
export async function run([takes]: readonly string[]): Promise<void> {
  const browser = await launchChromium({ args: ['--enable-unsafe-swiftshader', '--disable-gpu-watchdog'] });
  try {
    const page = await browser.newPage();
    page.setDefaultTimeout(0);
    // GLSL knows only what was declared further up, so `studio` can use `figure`, but not the
    // other way round.
    const shader = read('figure') + read('studio');
    const address = await page.evaluate(develop, { shader, edge: EDGE, takes: Number(takes ?? TAKES) });
    const picture = Buffer.from(address.slice(address.indexOf(',') + 1), 'base64');
    writeFileSync(join(projectRoot, 'renderer', 'codeClock', 'plugins', 'croco', 'croco.webp'), picture);
    console.log(`croco.webp: ${Math.round(picture.length / 1000)} kB`);
  } finally {
    await browser.close();
  }
}
