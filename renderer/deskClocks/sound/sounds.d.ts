declare module '*.wav' {
  /** Where the file lies, seen from the page's document. */
  const address: string;
  export default address;
}
