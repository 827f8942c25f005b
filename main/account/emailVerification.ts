/*
 * Runs one e-mail verification at a time, from asking the server for a challenge to telling the
 * caller how it ended. The path goes from start through show, which puts the hosted page into a
 * view and returns a promise, to #reveal. The page's messages then reach handleWebMessage, which
 * ends the run or passes a token to #submit. A preview joins at show with a challenge made
 * locally. Once a view is up, cancel, expiry, page loss and server answers all meet in finish,
 * which compares the view with the one in #active, so that only the current run can be settled.
 */
import { randomBytes } from 'node:crypto';
import type { EmailVerificationResult } from '../../shared/channels';
import { log } from '../core/log';
import { handle, sendTo } from '../core/messages';
import type { DesktopWindow, EmbeddedView, MessageSender, Unsubscribe } from '../platform/platform';
import { platform } from '../platform/platform';
import { windowState } from '../windows/windowState';
import {
  createEmailVerificationChallenge,
  type EmailVerificationChallenge,
  sendEmailVerificationCode,
  toRateLimitedResult,
} from './emailCodes';
import {
  describeFailure,
  type FailureReason,
  sendVerificationError,
  toVerificationFailure,
  verificationError,
} from './verificationFailure';
import { isTrustedVerificationPage, isValidVerificationMessage } from './verificationPage';
import {
  bindVerificationView,
  createVerificationView,
  onPageLost,
  revealVerificationView,
  type ViewBinding,
} from './verificationView';

const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;
const PREVIEW_MS = 5 * 60_000;
const SHORTEST_RUN_MS = 1000;
/** A timer that should wait longer fires at once. */
const LONGEST_TIMER_MS = 2 ** 31 - 1;
const PAGE_LOST = '主窗口已关闭或已重新加载';
/**
 * Compared by identity in start, so an abort that means a cancel must pass this very object.
 */
const CANCELLED = { status: 'cancelled' } as const;

type PreviewResult = Extract<EmailVerificationResult, { status: 'preview-complete' | 'cancelled' }>;

/**
 * Holds what finish needs to take a run down and settle its promise.
 */
interface Run extends ViewBinding {
  readonly mode: 'send' | 'preview';
  readonly challenge: EmailVerificationChallenge;
  readonly email: string;
  readonly window: DesktopWindow;
  /** Tells the runs apart. */
  readonly view: EmbeddedView;
  readonly stopExpiry: Unsubscribe;
  readonly resolve: (result: EmailVerificationResult) => void;
  readonly reject: (error: Error) => void;
  /**
   * Stays true once set: either answer to the request ends the run.
   */
  isSubmitting: boolean;
}

/** Tells when the moment has come. Timers stand still while the machine sleeps. */
function watchExpiry(expiresAt: number, tell: () => void): Unsubscribe {
  const { clock, power } = platform();
  // The wait is worked out anew at each start. With 300,000 ms left it is just that; an expiry
  // 5,000 ms in the past gives 1,000.
  const start = () => setTimeout(tell, Math.min(Math.max(SHORTEST_RUN_MS, expiresAt - clock.now()), LONGEST_TIMER_MS));
  let timer = start();
  // With four minutes left before a sleep of three, waking starts a fresh one-minute timer.
  const stopWatching = power.on('resume', () => {
    clearTimeout(timer);
    timer = start();
  });
  // Both must go: a resume after the end would otherwise start the timer again.
  return () => {
    clearTimeout(timer);
    stopWatching();
  };
}

/** Has the user pass the hosted bot check, and then a code sent to an e-mail address. One run at a time. */
export class EmailVerificationController {
  /** The server is being asked for a check; nothing can be seen yet. */
  #starting: AbortController | null = null;
  #active: Run | null = null;

  /** Resolves when the run has ended. */
  async start(address: unknown): Promise<EmailVerificationResult> {
    // Nothing is awaited between this check and setting #starting, so two calls can't both pass. A
    // bad address throws before the field is set and leaves the controller idle.
    this.#assertIdle();
    const email = typeof address === 'string' ? address.trim().toLowerCase() : '';
    if (!EMAIL.test(email)) throw new Error('邮箱格式不正确');

    const starting = new AbortController();
    const { signal } = starting;
    this.#starting = starting;
    // Without a main window there is nothing to watch, and the later show throws.
    const stopWatching =
      windowState.mainWindow && onPageLost(windowState.mainWindow, () => starting.abort(new Error(PAGE_LOST)));
    let challenge: EmailVerificationChallenge;
    try {
      challenge = await createEmailVerificationChallenge(email, signal);
      // The challenge may arrive although the run was aborted meanwhile; throwing the reason keeps
      // a view from opening.
      signal.throwIfAborted();
    } catch (error) {
      // Asks the signal and not the error, since an aborted request may throw something of its
      // own.
      if (signal.reason === CANCELLED) return CANCELLED;
      const limited = toRateLimitedResult(error);
      if (limited) return limited;
      throw error;
    } finally {
      // Runs before show, which sets #active without an await in between, so no second run slips
      // into the gap.
      this.#starting = null;
      stopWatching?.();
    }
    return this.show(challenge, email, 'send');
  }

  /** Shows the page to a developer: the server hears nothing of it. */
  async preview(): Promise<PreviewResult> {
    if (platform().identity.isPackaged) throw new Error('测试验证页仅开发环境可用');
    this.#assertIdle();
    // 24 bytes make 32 characters; the page's messages are checked against this id.
    const flowId = randomBytes(24).toString('base64url');
    const expiresAt = platform().clock.now() + PREVIEW_MS;
    // The cast holds because handleWebMessage never sends a preview on to #submit, where the other
    // results arise.
    return this.show({ flowId, flowSecret: '', expiresAt }, '', 'preview') as Promise<PreviewResult>;
  }

  show(challenge: EmailVerificationChallenge, email: string, mode: Run['mode']): Promise<EmailVerificationResult> {
    const window = windowState.mainWindow;
    if (!window || window.isDestroyed) throw new Error('主窗口不可用');
    // The callback reads view itself, so it may run only after this call has returned.
    const view = createVerificationView(window, challenge.flowId, (error) =>
      this.fail(view, 'page-load-failed', error),
    );
    // The main window's own Escape isn't heard while the view has the keys.
    view.page.on('key-down', (_event, { key }) => {
      if (key === 'Escape') this.finish(view, CANCELLED);
    });
    const binding = bindVerificationView(window, view, () => this.fail(view, 'start-failed', PAGE_LOST));
    const stopExpiry = watchExpiry(challenge.expiresAt, () => this.fail(view, 'expired', '安全验证已过期'));
    return new Promise((resolve, reject) => {
      const run = {
        ...binding,
        mode,
        challenge,
        email,
        window,
        view,
        stopExpiry,
        resolve,
        reject,
        isSubmitting: false,
      };
      // Must come before #reveal, whose isCurrent check and failures look the run up here.
      this.#active = run;
      void this.#reveal(run);
    });
  }

  /**
   * Does nothing when idle. During the server request the abort makes start resolve as cancelled.
   */
  cancel(): void {
    if (this.#active) this.finish(this.#active.view, CANCELLED);
    else this.#starting?.abort(CANCELLED);
  }

  /** The hosted page tells how the check went. Whatever else comes this way is dropped. */
  async handleWebMessage({ page, isMainFrame }: MessageSender, message: unknown): Promise<void> {
    const run = this.#active;
    if (!run || page !== run.view.page || !isMainFrame || !isTrustedVerificationPage(page.address)) return;
    if (!isValidVerificationMessage(message, run.challenge.flowId)) return;
    // Cancel and error count in both modes; a preview ends here with its token unused.
    if (message.type === 'cancel') this.finish(run.view, CANCELLED);
    else if (message.type === 'error') this.fail(run.view, 'verification-failed', message.code);
    else if (run.mode === 'preview') this.finish(run.view, { status: 'preview-complete' });
    else await this.#submit(run, message.token);
  }

  fail(view: EmbeddedView, reason: FailureReason, failure: Error | string): void {
    this.finish(view, verificationError(reason, failure));
  }

  /** Ends the run of this view. What comes late, for a run that is over, ends here. */
  finish(view: EmbeddedView, outcome: EmailVerificationResult | Error): void {
    const run = this.#active;
    if (run?.view !== view) return;
    // Cleared first, so that whatever the clean-up below sets off finds no run and can't settle it
    // twice.
    this.#active = null;
    run.stopExpiry();
    run.unbind();
    view.close();
    if (!run.window.isDestroyed && run.window.isFocused) run.window.page.focus();
    if (outcome instanceof Error) run.reject(outcome);
    else run.resolve(outcome);
  }

  #assertIdle(): void {
    if (this.#active || this.#starting) throw new Error('已有安全验证正在进行');
  }

  async #reveal({ window, view, challenge, resize }: Run): Promise<void> {
    const isCurrent = () => this.#active?.view === view;
    try {
      // The run may end during the wait, so it is checked once more before the view gets the keys
      // and the main page hears that it is ready.
      if (!(await revealVerificationView(window, view, challenge.flowId, isCurrent)) || !isCurrent()) return;
      resize();
      if (window.isFocused) view.page.focus();
      sendTo(window.page, 'email-verification-ready');
    } catch (error) {
      this.fail(view, 'page-load-failed', error instanceof Error ? error : String(error));
    }
  }

  async #submit(run: Run, turnstileToken: string): Promise<void> {
    if (run.isSubmitting) return;
    run.isSubmitting = true;
    const { view, email, challenge } = run;
    const { flowId, flowSecret } = challenge;
    try {
      const retryAfter = await sendEmailVerificationCode({ email, flowId, flowSecret, turnstileToken });
      // A run cancelled during the request is no longer active, so this late answer is dropped.
      this.finish(view, { status: 'sent', retryAfter });
    } catch (error) {
      this.finish(view, toRateLimitedResult(error) ?? sendVerificationError(error));
    }
  }
}

function assertMainWindow({ page }: MessageSender): void {
  // Without a main window the right side is undefined, and a sender's page is refused.
  if (page !== windowState.mainWindow?.page) throw new Error('不可信的验证请求');
}

export function registerEmailVerificationIpc(): void {
  // The handlers share this one controller, and so its limit of one run.
  const controller = new EmailVerificationController();
  handle('email-verification-start', async (sender, email) => {
    assertMainWindow(sender);
    try {
      // The await is needed: a promise returned bare would reject past the catch below.
      return await controller.start(email);
    } catch (error) {
      const failure = toVerificationFailure(error);
      log.warn('[email-verification] failed', { reason: failure.reason, cause: describeFailure(error) });
      return failure;
    }
  });
  handle('email-verification-preview', (sender) => {
    assertMainWindow(sender);
    return controller.preview();
  });
  // A call from another page is ignored here, where start and preview throw.
  handle('email-verification-cancel', ({ page }) => {
    if (page === windowState.mainWindow?.page) controller.cancel();
  });
  // Not held to the main window, as these messages come from the view's page; handleWebMessage
  // checks the sender.
  handle('email-verification-web-message', (sender, message) => controller.handleWebMessage(sender, message));
}
