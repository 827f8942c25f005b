/** Windows finds an installed program's shortcuts by it, macOS its settings: once people have it, it stays. */
export const APPLICATION_ID = 'com.marrowworks.pc.brisquel';
