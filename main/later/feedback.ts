/*
 * Rejects whatever the text, with the retry message for the user.
 */
import type { FeedbackReply } from '../../shared/channels';
import { nativeT } from '../core/nativeLanguage';

export async function sendFeedback(_text: string): Promise<FeedbackReply | null> {
  throw new Error(nativeT('反馈发送失败，请重试'));
}
