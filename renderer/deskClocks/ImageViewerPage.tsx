/** The page of a clock window. `deskPlace`: its world arrives by flight. */
export const ImageViewerPage = (_props: { readonly deskPlace: boolean }) => null;
