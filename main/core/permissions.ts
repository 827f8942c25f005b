import { platform } from '../platform/platform';
import { isAppPageUrl } from './appPages';

/** Copying an id, and pasting a sign-in code. */
const PERMITTED: readonly string[] = ['clipboard-read', 'clipboard-sanitized-write'];

/** The application's pages may use the clipboard; all else that needs the user's leave is refused. */
export function installPermissionRule(): void {
  platform().windows.setPermissionRule(
    (pageAddress, permission) => PERMITTED.includes(permission) && isAppPageUrl(pageAddress),
  );
}
