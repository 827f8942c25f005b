/*
 * Builds the address of the hosted bot check and judges what comes back from it. The run's name
 * travels out in the fragment, and a message counts only if it has a known shape and repeats that
 * name.
 */
import * as v from 'valibot';
import type { VerificationMessage } from '../../shared/channels';
import { buildSettings } from '../core/buildSettings';

/** Names a run of the bot check towards its page. */
export const flowIdSchema = v.pipe(v.string(), v.regex(/^[A-Za-z0-9_-]{16,128}$/));

const messageSchema = v.variant('type', [
  v.object({
    type: v.literal('complete'),
    flowId: flowIdSchema,
    token: v.pipe(v.string(), v.minLength(10), v.maxLength(4096)),
  }),
  v.object({ type: v.literal('cancel'), flowId: flowIdSchema }),
  v.object({ type: v.literal('error'), flowId: flowIdSchema, code: v.pipe(v.string(), v.maxLength(100)) }),
]);

export function buildVerificationUrl(flowId: string): string {
  const url = new URL(buildSettings.VERIFICATION_URL);
  url.hash = new URLSearchParams({ flowId }).toString();
  return url.href;
}

/** True for the hosted page alone, whatever its query and fragment. */
export function isTrustedVerificationPage(address: string): boolean {
  // `new URL` throws on text like "", so that is sorted out first.
  if (!URL.canParse(address)) return false;
  const { protocol, origin, pathname } = new URL(address);
  const page = new URL(buildSettings.VERIFICATION_URL);
  // Paths must match exactly: with "/check" configured, "/checkmore" fails, while "/check?lang=de"
  // passes.
  return protocol === 'https:' && origin === page.origin && pathname === page.pathname;
}

export const isValidVerificationMessage = (message: unknown, flowId: string): message is VerificationMessage =>
  v.is(messageSchema, message) && message.flowId === flowId;
