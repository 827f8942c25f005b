import type { Point, Rectangle } from '../../platform';
import type { Surroundings } from '../wire/desktopView';
import { element } from './element';

/** The ground that holds all displays, made as large as the tab allows: frames outside the viewport would stop. */
export class Stage {
  readonly root = element('div', 'stage');
  #area: Rectangle = { x: 0, y: 0, width: 1, height: 1 };
  #scale = 1;
  #offset: Point = { x: 0, y: 0 };
  /** Where the tab's viewport lies on the machine's screen. */
  #viewport: Point | null = null;

  get scale(): number {
    return this.#scale;
  }

  get area(): Rectangle {
    return this.#area;
  }

  arrange({ displays }: Surroundings): void {
    const left = Math.min(...displays.map(({ bounds }) => bounds.x));
    const top = Math.min(...displays.map(({ bounds }) => bounds.y));
    const right = Math.max(...displays.map(({ bounds }) => bounds.x + bounds.width));
    const bottom = Math.max(...displays.map(({ bounds }) => bounds.y + bounds.height));
    this.#area = { x: left, y: top, width: right - left, height: bottom - top };
    this.fit();
  }

  fit(): void {
    const { width, height } = this.#area;
    const [wide, high] = [innerWidth / width, innerHeight / height];
    // A display of the tab's own shape leaves no line of ground at its edges.
    const hasTabShape = Math.abs(wide - high) * width < 2;
    this.#scale = hasTabShape ? Math.max(wide, high) : Math.min(wide, high);
    // Text stays sharp where nothing needs scaling.
    if (Math.abs(this.#scale - 1) < 0.002) this.#scale = 1;
    this.#offset = {
      x: Math.round((innerWidth - width * this.#scale) / 2),
      y: Math.round((innerHeight - height * this.#scale) / 2),
    };
    const { style } = this.root;
    style.width = `${width}px`;
    style.height = `${height}px`;
    style.transform = `translate(${this.#offset.x}px, ${this.#offset.y}px) scale(${this.#scale})`;
  }

  /** Learned from every event that tells both. */
  noteViewport(screen: Point, inTab: Point): void {
    this.#viewport = { x: screen.x - inTab.x, y: screen.y - inTab.y };
  }

  get knowsViewport(): boolean {
    return this.#viewport !== null;
  }

  toDesktop(screen: Point): Point {
    const { x, y } = this.#viewport ?? { x: 0, y: 0 };
    return {
      x: this.#area.x + (screen.x - x - this.#offset.x) / this.#scale,
      y: this.#area.y + (screen.y - y - this.#offset.y) / this.#scale,
    };
  }

  /** Place on the stage of a rectangle on the desktop. */
  place(target: HTMLElement | SVGElement, { x, y, width, height }: Rectangle): void {
    const { style } = target;
    style.transform = `translate(${x - this.#area.x}px, ${y - this.#area.y}px)`;
    style.width = `${width}px`;
    style.height = `${height}px`;
  }
}
