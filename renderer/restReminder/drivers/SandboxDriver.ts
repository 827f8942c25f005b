/*
 * Runs a scene's script inside a sandboxed frame and talks with it by messages. The frame loads,
 * gets the source, says `loaded`, is sent `init` and answers `ready`; from then on states and
 * pointers go in and drawn frames come out. Samples that arrive earlier are kept and sent once the
 * scene is ready. One timer guards first the start and then the flow of frames, and a failure
 * closes the frame before it is told.
 */
import { apiVersion, channel } from '../../../shared/restReminder/restScenes';
import { createSandbox, type Sandbox } from '../../app/sandbox/createSandbox';
import type { PluginMessage } from '../../app/sandbox/pluginDoor';
import type { ScenePointer } from '../scene/grab';
import { project, type SceneSample } from '../scene/sceneSample';
import type { HostMessage } from './decodeHost';
import { decodePlugin, type SceneMessage } from './decodePlugin';
import { sceneDocument } from './sceneDocument';
import type { SceneEvents, SceneFailure, SceneInit, SceneSnapshot } from './sceneDriver';

/**
 * Takes `channel` off each kind of message separately; a plain Omit on the union would keep only
 * the members that all kinds share.
 */
type Request = {
  [Type in HostMessage['type']]: Omit<Extract<HostMessage, { type: Type }>, 'channel'>;
}[HostMessage['type']];
type Frame = Extract<SceneMessage, { type: 'frame' }>;

/**
 * Counted from the constructor, so the time that the source takes to come is part of it.
 */
const READY_LIMIT_MS = 2000;
/** Between two frames of a covered display. */
const FRAME_LIMIT_MS = 1000;
const LONGEST_DETAIL = 200;

const secondsNow = () => performance.now() / 1000;

/** Plays a scene from outside in a frame right after `anchor`. */
export class SandboxDriver {
  private readonly sandbox: Sandbox<Request | { readonly type: 'load'; readonly source: string }>;
  private readonly created = performance.now();
  private shown: SceneSnapshot | null = null;
  private sample: SceneSample | null = null;
  /** Numbers the states: what was drawn for an earlier one says nothing of now. */
  private epoch = 0;
  /**
   * Until this is true, `sync` only keeps its sample, and pointers and releases are dropped.
   */
  private ready = false;
  private disposed = false;
  /**
   * In milliseconds of `performance.now()`. The start of an active stage sets it too.
   */
  private lastFrame = 0;
  /**
   * The one timer for both limits: setting a new limit drops the one before.
   */
  private timer = 0;

  constructor(
    anchor: Element,
    private readonly init: SceneInit,
    source: Promise<string>,
    private readonly events: SceneEvents,
  ) {
    this.sandbox = createSandbox({
      host: sceneDocument,
      channel,
      receive: (message) => this.receive(message),
      onFlood: () => this.fail('plugin-error', 'too many messages'),
    });
    const { frame } = this.sandbox;
    frame.className = 'miner-scene-frame';
    frame.ariaHidden = 'true';
    this.expire(READY_LIMIT_MS, () => this.fail('ready-timeout'));
    source.then(
      (text) => {
        // The source may come after `dispose`, and a frame inserted then would stay in the page.
        if (this.disposed) return;
        // Set before the frame is inserted, so its load can not be missed. Earlier the loader
        // would not be listening yet.
        frame.onload = () => this.sandbox.send({ type: 'load', source: text });
        anchor.after(frame);
      },
      () => this.fail('source-load'),
    );
  }

  /** Null until the scene has drawn what was last asked of it. */
  get snapshot(): SceneSnapshot | null {
    return this.shown;
  }

  /**
   * Samples are compared by identity, so the same object may come again and again at no cost. A
   * change of stage or of `fast` raises the epoch and hides the picture; a mere pause is sent
   * under the old epoch and leaves it in place.
   */
  sync(sample: SceneSample, now: number): void {
    if (this.disposed || sample === this.sample) return;
    const previous = this.sample?.state;
    const isNewStage = previous?.stage !== sample.state.stage;
    if (isNewStage || previous?.fast !== sample.state.fast) {
      this.epoch += 1;
      this.shown = null;
    }
    this.sample = sample;
    if (this.ready) this.sendState(sample, now, isNewStage);
  }

  pointer({ action, x, y, moveId }: ScenePointer): void {
    if (this.ready) this.send({ type: 'pointer', action, x, y, moveId });
  }

  release(): void {
    if (this.ready) this.send({ type: 'release' });
  }

  dispose(): void {
    this.disposed = true;
    window.clearTimeout(this.timer);
    this.sandbox.frame.onload = null;
    this.sandbox.close();
  }

  private send(message: Request): void {
    if (!this.disposed) this.sandbox.send(message);
  }

  /**
   * Disposes first: a second failure then returns at once, and whoever hears of this one finds the
   * frame already closed.
   */
  private fail(reason: SceneFailure, detail?: string): void {
    if (this.disposed) return;
    this.dispose();
    this.events.fail(reason, detail);
  }

  /**
   * A limit of 1000 ms that fires at 1005 acts at once; one that fires an hour late waits another
   * 1000 ms. The second wait acts however late it is.
   */
  private expire(ms: number, act: () => void): void {
    window.clearTimeout(this.timer);
    const due = performance.now() + ms;
    this.timer = window.setTimeout(() => {
      // So late only when the page itself stood still, as in a sleeping machine: the scene gets its time once more.
      const hasStoodStill = performance.now() - due > FRAME_LIMIT_MS;
      if (hasStoodStill) this.timer = window.setTimeout(act, ms);
      else act();
    }, ms);
  }

  /**
   * Frames do not restart the timer, they only note their time. With a frame at 800 ms, the check
   * at 1000 finds 800 left and looks again at 1800.
   */
  private watchFrames(ms: number): void {
    this.expire(ms, () => {
      const left = FRAME_LIMIT_MS - (performance.now() - this.lastFrame);
      if (left <= 0) this.fail('frame-timeout');
      else this.watchFrames(left);
    });
  }

  private sendState(sample: SceneSample, now: number, isNewStage: boolean): void {
    // Milliseconds of the time of day, since the page and the frame each count `performance.now()`
    // from their own start.
    const sentAt = performance.timeOrigin + now * 1000;
    this.send({ ...project(sample, now), epoch: this.epoch, sentAt, type: 'state' });
    // Within a stage the watch that is already running goes on.
    if (!isNewStage) return;
    window.clearTimeout(this.timer);
    // In the other stages a scene may be silent without failing.
    if (sample.state.stage !== 'active') return;
    this.lastFrame = performance.now();
    this.watchFrames(FRAME_LIMIT_MS);
  }

  private receive(message: PluginMessage): void {
    // The loader says this before there is a scene, and `decodePlugin` does not know it, so it is
    // handled ahead of the decoding.
    if (message.type === 'loaded' && !this.ready) {
      this.send({ ...this.init, type: 'init' });
      return;
    }
    const said = decodePlugin(message);
    if (said?.type === 'error') this.fail('plugin-error', said.message.slice(0, LONGEST_DETAIL));
    else if (said?.type === 'ready') this.begin(said);
    else if (!this.ready) return;
    else if (said?.type === 'frame') this.take(said);
    else if (said?.type === 'skip') this.events.skip();
  }

  private begin(answer: { readonly apiVersion: number; readonly key: string }): void {
    // Checked ahead of `ready`, so a later answer that does not fit fails as well.
    if (answer.apiVersion !== apiVersion || answer.key !== this.init.key) {
      this.fail('incompatible-plugin');
      return;
    }
    if (this.ready) return;
    this.ready = true;
    window.clearTimeout(this.timer);
    this.events.ready(performance.now() - this.created);
    // The scene gets the finished stages first, oldest first, and then the present one, as if it
    // had been there from the beginning.
    for (const { state } of this.events.completedStages()) {
      this.send({ ...state, type: 'state', epoch: this.epoch, replay: true });
    }
    // Passing true starts the watch over frames now if the break is active, even when the sample
    // is older.
    if (this.sample) this.sendState(this.sample, secondsNow(), true);
  }

  /**
   * A frame drawn for an earlier epoch is dropped and does not count for the watch either. Without
   * a timer of its own, the frame gets the one that the sample yields for this moment.
   */
  private take({ epoch, moveId, phase, age, busy, actor, timer }: Frame): void {
    if (!this.sample || epoch !== this.epoch) return;
    this.lastFrame = performance.now();
    this.shown = {
      phase,
      age,
      busy,
      actor,
      timer: timer ?? project(this.sample, secondsNow()).timer,
      primary: this.init.primary,
    };
    this.events.frame(moveId);
  }
}
