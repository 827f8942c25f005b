/*
 * Sends a user's feedback to the content server, with an encrypted log where that can be made. The
 * token and the text are checked before anything is built or sent. Technical failures go to the
 * log, and the caller gets an error in words for the user. A refused token is no error but a reply
 * with its own mark, so the caller can tell it apart.
 */
import * as v from 'valibot';
import type { FeedbackReply } from '../../shared/channels';
import { LONGEST_FEEDBACK } from '../../shared/longestFeedback';
import { spare } from '../../shared/records';
import { SecureStorage } from '../account/secureStorage';
import { buildSettings } from '../core/buildSettings';
import { type ContentAnswer, isSuccess, postToContentServer } from '../core/contentServer';
import { log, logFile } from '../core/log';
import { nativeT } from '../core/nativeLanguage';
import { failureText } from '../core/networkFailure';
import { createEncryptedLogAttachment } from './logAttachment';

/** The log may have to leave over a slow line. */
const PATIENCE_MS = 30_000;

/**
 * The object schema drops members it doesn't name, so isTokenRefused can't come from the server;
 * it is set below.
 */
const Reply = v.object({
  success: spare(v.boolean(), false),
  message: spare(v.string()),
  feedbackId: spare(v.unknown()),
  feedbackLogId: spare(v.unknown()),
} satisfies Record<Exclude<keyof FeedbackReply, 'isTokenRefused'>, v.GenericSchema>);

/**
 * A function, so that the text is looked up in the language of the moment of failure.
 */
const notSent = () => new Error(nativeT('反馈发送失败，请重试'));

/** Leaves the form as it is when the log can't be had: what the user writes matters more. */
async function appendLog(form: FormData, publicKey: string): Promise<void> {
  try {
    // Awaited before the first append: when it fails, the form has no log fields at all rather
    // than some of them.
    const { fileName, encryptedBytes, algorithm, key, iv } = await createEncryptedLogAttachment(logFile(), publicKey);
    form.append('logEncryptionAlgorithm', algorithm);
    form.append('logEncryptionKey', key);
    form.append('logEncryptionIv', iv);
    form.append('logFileName', fileName);
    form.append('logFile', new Blob([encryptedBytes]), fileName);
  } catch (error) {
    log.warn('[feedback] log not attached', error);
  }
}

async function post(form: FormData, token: string): Promise<ContentAnswer> {
  try {
    return await postToContentServer({
      path: '/api/v1/notifier/feedback',
      body: form,
      authorization: `Bearer ${token}`,
      patienceMs: PATIENCE_MS,
    });
  } catch (error) {
    log.warn('[feedback] no answer', { error: failureText(error) });
    throw notSent();
  }
}

async function readToken(): Promise<string | null> {
  try {
    return await SecureStorage.getInstance().getToken('access');
  } catch (error) {
    log.warn('[feedback] no token', error);
    throw notSent();
  }
}

/** Sends what the user has written, with the log. Rejects with a text for the user, in their language. */
export async function sendFeedback(text: string): Promise<FeedbackReply> {
  const token = await readToken();
  if (!token) throw new Error(nativeT('请先登录后再发送反馈'));
  const message = text.trim();
  // Counted after trimming, so spaces alone are refused and spaces around a text of full length do
  // no harm. The length is in UTF-16 units, and many emoji take two.
  if (message === '' || message.length > LONGEST_FEEDBACK) throw new Error(nativeT('请填写 1–1000 字的反馈内容'));

  const form = new FormData();
  form.append('message', message);
  form.append('source', 'pc-my-page');
  const publicKey = buildSettings.FEEDBACK_LOG_PUBLIC_KEY;
  // withLogs says that the build has a key; attaching may still fail after this.
  log.info('[feedback] preparing feedback', { withLogs: publicKey !== '' });
  if (publicKey) await appendLog(form, publicKey);
  else log.warn('[feedback] FEEDBACK_LOG_PUBLIC_KEY 未配置，反馈不附带日志');

  const { status, json } = await post(form, token);
  // A body that is no object, such as null or a web page, fails here whatever its status. So a 401
  // from a network's sign-in page doesn't count as a refused token.
  const read = v.safeParse(Reply, json);
  if (!read.success) {
    log.warn('[feedback] answer not understood', { status });
    throw notSent();
  }
  const reply = read.output;
  if (isSuccess(status) && reply.success) {
    const { feedbackId, feedbackLogId } = reply;
    log.info('[feedback] feedback sent', { feedbackId, feedbackLogId });
    return reply;
  }
  log.warn('[feedback] feedback refused', { status });
  // The spread comes first, so that success is false here even if the body claims otherwise.
  if (status === 401) return { ...reply, success: false, isTokenRefused: true };
  if (!isSuccess(status)) throw reply.message ? new Error(reply.message) : notSent();
  // A good status with success false: the caller gets the server's reply as it is.
  return reply;
}
