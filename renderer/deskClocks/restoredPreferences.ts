import { readWindowRoute } from '../app/navigation/windowRoute';

/** As the last run of the program has left them; null in a window that the user has just opened. */
export const restoredPreferences = (): string | null => readWindowRoute().query.get('restored');
