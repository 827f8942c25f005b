import * as v from 'valibot';
import type { FeedbackReply } from '../../../shared/channels';
import { accountGet } from '../../app/api/contentCalls';

const ask = async (text: string): Promise<FeedbackReply | undefined> =>
  globalThis.desktopBridge?.ipc.invoke('feedback-send', text);

/** The page's client renews the tokens of all windows as soon as a request of its own is refused. */
const renewTokens = () => accountGet('/api/v1/auth/me', v.unknown());

/** Resolves once the makers have it. An account window may stand open for longer than its access token lives. */
export async function sendFeedback(text: string): Promise<void> {
  let reply = await ask(text);
  if (reply?.isTokenRefused) {
    await renewTokens();
    reply = await ask(text);
  }
  if (reply?.success !== true) throw new Error(reply?.message || '反馈发送失败');
}
