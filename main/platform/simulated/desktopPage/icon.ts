import { drawing, element } from './element';

/** The picture in the file, or the drawing where there is none. */
export function icon(address: string | null, instead: string, className: string): HTMLElement | SVGElement {
  if (address === null) return drawing(instead, className);
  const image = element('img', className);
  image.alt = '';
  image.draggable = false;
  image.addEventListener('error', () => image.replaceWith(drawing(instead, className)));
  image.src = address;
  return image;
}
