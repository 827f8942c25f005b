/** The application's own refusal of an address or a file: no other road to it may be tried. */
export class RefusedDownload extends Error {}
