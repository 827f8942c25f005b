export interface DynamicBackgroundFile {
  /** Where the resource lies; "builtin://solid/…" for a plain colour. */
  readonly path: string;
  /** On which ground the background stands while it has no picture. */
  readonly previewBackground?: 'light' | 'dark';
  readonly thumbnailFile?: { readonly path: string };
}

/** A picture that moves: a script animation, or a video that plays in a loop. */
export interface DynamicBackgroundItem {
  readonly id: string;
  /** The identity everywhere. */
  readonly animationId: string;
  readonly name: string;
  readonly apiVersion: 1;
  readonly revision: number;
  readonly defaultParams: Readonly<Record<string, unknown>>;
  readonly isDefault: boolean;
  readonly sha256: string;
  readonly resourceType: 'script' | 'video';
  readonly file: DynamicBackgroundFile;
  readonly category?: string;
  /** ISO 8601. */
  readonly createdAt?: string;
  /** By the parameter that each tunes; read where they are drawn. */
  readonly controls?: unknown;
}
