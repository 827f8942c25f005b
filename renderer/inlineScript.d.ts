/**
 * Types each "inline-script:" import as a module whose default is a string.
 */
declare module 'inline-script:*' {
  const text: string;
  export default text;
}
