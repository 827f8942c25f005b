/*
 * Checks the three helpers of the verification page as pure functions, against the address in the
 * build settings. The tables put an allowed value beside its nearest forbidden neighbours.
 */
import { expect, it } from 'vitest';
import { buildSettings } from '../core/buildSettings';
import { buildVerificationUrl, isTrustedVerificationPage, isValidVerificationMessage } from './verificationPage';

const PAGE = buildSettings.VERIFICATION_URL;
/**
 * Sixteen characters, the shortest name allowed. With an "x" behind it the name is still well
 * formed, so only the comparison with the expected run can refuse it.
 */
const FLOW = 'flow-0123456789_';

it('names the run in the page’s address', () => {
  expect(buildVerificationUrl(FLOW)).toBe(`${PAGE}#flowId=${FLOW}`);
});

// The row without a port holds only while the configured address names one.
it.each([
  [`${PAGE}?lang=de#flowId=other`, true],
  [PAGE.slice(0, -1), false],
  [`${PAGE}more`, false],
  [PAGE.replace('https:', 'http:'), false],
  [PAGE.replace(/:\d+/, ''), false],
  ['', false],
])('trusts %s: %s', (address, isTrusted) => {
  expect(isTrustedVerificationPage(address)).toBe(isTrusted);
});

const complete = (length: number) => ({ type: 'complete', flowId: FLOW, token: 'x'.repeat(length) });
const error = (length: number) => ({ type: 'error', flowId: FLOW, code: 'x'.repeat(length) });

it.each<[string, unknown, boolean]>([
  ['a token of 10 characters', complete(10), true],
  ['a token of 4096', complete(4096), true],
  ['a shorter one', complete(9), false],
  ['a longer one', complete(4097), false],
  ['an empty code', error(0), true],
  ['a code of 100 characters', error(100), true],
  ['a longer one', error(101), false],
  ['a cancel', { type: 'cancel', flowId: FLOW, more: 1 }, true],
  ['another run', { type: 'cancel', flowId: `${FLOW}x` }, false],
  ['another type', { type: 'done', flowId: FLOW }, false],
  ['nothing', null, false],
])('takes %s: %s', (_what, message, isValid) => {
  expect(isValidVerificationMessage(message, FLOW)).toBe(isValid);
});

// Message and expectation carry the same name here, so a refusal can come from the pattern alone.
it.each([
  [15, false],
  [16, true],
  [128, true],
  [129, false],
])('takes the name of a run of %i characters: %s', (length, isValid) => {
  const flowId = 'f'.repeat(length);
  expect(isValidVerificationMessage({ type: 'cancel', flowId }, flowId)).toBe(isValid);
});
