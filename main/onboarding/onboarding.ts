export function declareStoryScheme(): void {}

export function serveStory(): void {}

export function initializeOnboarding(): void {}
