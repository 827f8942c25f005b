/*
 * Checks the filter that events and user properties pass before they are recorded, first with
 * values at run time and then with calls that only the compiler sees.
 */
import { expect, it } from 'vitest';
import type { EventProperties, PageEvent } from '../../shared/usageEvents';
import { sanitizeAnalyticsEvent, sanitizeUserProperties } from './allowList';

// A text of 150 characters is cut to 100. NaN, infinity, null and objects drop out, while 0 stays,
// and properties that are no object at all count as none.
it.each([
  ['pc_search_submitted', { query_length: 4, query: 'my secret' }, { query_length: 4 }],
  ['pc_login_started', { method: 'x'.repeat(150) }, { method: 'x'.repeat(100) }],
  ['pc_product_clicked', { product_id: Number.NaN, source: { page: 'today' }, category_id: null }, {}],
  ['pc_product_opened', { open_count: Number.POSITIVE_INFINITY, product_id: 0 }, { product_id: 0 }],
  ['pc_logged_out', { user: 7 }, {}],
  ['$pageview', 'today', {}],
])('of %s with %o only %o may be told', (event, properties, kept) => {
  expect(sanitizeAnalyticsEvent(event, properties)).toEqual({ event, properties: kept });
});

// "toString" and "__proto__" exist on any plain object, but not as its own events. The array would
// turn into a valid name if it were used as a key.
it.each(['pc_clock_drawn', 'toString', '__proto__', '', null, ['pc_logged_out']])('refuses the event %o', (event) => {
  expect(sanitizeAnalyticsEvent(event, {})).toBeNull();
});

it('lets a few properties of users through', () => {
  const properties = { app_language: 'de', email: 'ann@example.com', '$feature/pc_main_ui_01': 'b' };
  expect(sanitizeUserProperties(properties)).toEqual({ app_language: 'de', '$feature/pc_main_ui_01': 'b' });
  expect(sanitizeUserProperties({ email: 'ann@example.com' })).toBeNull();
});

// Never run: the compiler is the test.
void ((track: <Event extends PageEvent>(event: Event, properties?: EventProperties<Event>) => void) => {
  // @ts-expect-error a misspelt event
  track('pc_loged_out');
  // @ts-expect-error an event that pages can't record
  track('pc_theme_changed', { to: 'b' });
  // @ts-expect-error a misspelt property
  track('pc_login_started', { metod: 'google' });
  // @ts-expect-error a property of another event
  track('pc_logged_out', { method: 'google' });
  // @ts-expect-error a value of another kind
  track('pc_search_submitted', { query_length: 'four' });
  // This one has to compile; otherwise a signature that refuses everything would pass, too.
  track('$pageview', { page: 'today' });
});
