/**
 * Lets TypeScript accept imports of style sheets, without types for them.
 */
declare module '*.css';
