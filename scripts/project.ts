declare const __PROJECT_ROOT__: string;

/** Scripts run from a bundle in `build/`, so the launcher says where the project lies. */
export const projectRoot: string = typeof __PROJECT_ROOT__ === 'string' ? __PROJECT_ROOT__ : process.cwd();
