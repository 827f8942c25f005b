declare module '*.png' {
  /** Where the page finds the file. */
  const address: string;
  export default address;
}
