/** The file isn't there. Any other error says nothing of what it holds. */
export const isNoSuchFile = (error: unknown): boolean => (error as NodeJS.ErrnoException).code === 'ENOENT';
