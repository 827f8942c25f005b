/**
 * Builds the DOM nodes that the desktop is made of, from a tag, class and children or from SVG
 * markup.
 */
type Child = Node | string | null | false;

/** An HTML element with its class and children. */
export function element<Tag extends keyof HTMLElementTagNameMap>(
  tag: Tag,
  className = '',
  ...children: readonly Child[]
): HTMLElementTagNameMap[Tag] {
  const created = document.createElement(tag);
  if (className) created.className = className;
  // Dropping null and false lets callers write `condition && node` among the children.
  created.append(...children.filter((child) => child !== null && child !== false));
  return created;
}

export function button(className: string, name: string, onClick: () => void, ...children: readonly Child[]) {
  const created = element('button', className, ...children);
  created.type = 'button';
  // With an empty name the button is called by its own text.
  if (name) created.setAttribute('aria-label', name);
  created.addEventListener('click', onClick);
  return created;
}

/** Drawings are written by this program only. */
export function drawing(markup: string, className = ''): SVGElement {
  const holder = document.createElement('template');
  holder.innerHTML = markup.trim();
  const svg = holder.content.firstElementChild as SVGElement;
  // `className` on an SVG element isn't a plain string, so the class is set as an attribute.
  if (className) svg.setAttribute('class', className);
  return svg;
}
