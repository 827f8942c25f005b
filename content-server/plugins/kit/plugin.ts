/** The values a host hands to a plugin: its own parameters and what the application adds. */
export type Values = Readonly<Record<string, unknown>>;

export interface ClockInstance {
  dispose(): void;
  update(values: Values): void;
  resize(width: number, height: number): void;
  setPaused(paused: boolean): void;
}

export interface ClockPlugin {
  readonly apiVersion: 1;
  readonly animation: {
    readonly id: string;
    readonly name: string;
    readonly category: 'clock' | 'custom';
    readonly defaultParams: Values;
    readonly controls: Readonly<Record<string, unknown>>;
    readonly frameRate: { readonly version: 1; readonly fps: number };
    mount(root: HTMLElement, values: Values): ClockInstance;
  };
}
