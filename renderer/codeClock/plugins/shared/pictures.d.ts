declare module '*.webp' {
  /** The file as a data address. */
  const address: string;
  export default address;
}
