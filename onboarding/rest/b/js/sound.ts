/*
 * Adds knocks and bells to the shutter by wrapping the actor's update: after a step it compares
 * the concept's state with the marks left by an earlier one and sounds a tone where something
 * changed. The marks live in that state, so a new run starts without them. Until a press has
 * created and resumed the audio context, tones are dropped, not queued.
 */
import { RestActor } from '../../shared/core/actor';
import { shutterOf } from './concept';

interface Tone {
  /** Hertz at its start. */
  readonly pitch: number;
  readonly seconds: number;
  /**
   * Gain at its start, from which it fades.
   */
  readonly level: number;
}

const TOOTH: Tone = { pitch: 150, seconds: 0.035, level: 0.018 };
const LOCK: Tone = { pitch: 600, seconds: 0.06, level: 0.018 };
const ALARM: Tone = { pitch: 1100, seconds: 0.09, level: 0.022 };
const KICK: Tone = { pitch: 110, seconds: 0.08, level: 0.025 };

let audio: AudioContext | null = null;

/** The engine lets a page sound only after a press. */
function unlock(): void {
  if (!('AudioContext' in globalThis)) return;
  audio ??= new AudioContext();
  if (audio.state === 'suspended') audio.resume().catch(() => {});
}

// Captured, so a handler further down that stops the event cannot keep the sound locked.
for (const type of ['pointerdown', 'keydown']) addEventListener(type, unlock, true);

/** A short knock that falls in pitch. */
export function playTone(context: BaseAudioContext, { pitch, seconds, level }: Tone): void {
  const start = context.currentTime;
  const end = start + seconds;
  const oscillator = new OscillatorNode(context, { type: 'triangle', frequency: pitch });
  const gain = new GainNode(context, { gain: level });
  oscillator.frequency.setValueAtTime(pitch, start);
  oscillator.frequency.exponentialRampToValueAtTime(0.55 * pitch, end);
  gain.gain.setValueAtTime(level, start);
  // An exponential ramp cannot end at zero, so the fade stops just above it.
  gain.gain.exponentialRampToValueAtTime(0.0001, end);
  oscillator.connect(gain).connect(context.destination);
  oscillator.addEventListener('ended', () => {
    oscillator.disconnect();
    gain.disconnect();
  });
  oscillator.start(start);
  oscillator.stop(end);
}

function sound(tone: Tone): void {
  if (audio?.state === 'running') playTone(audio, tone);
}

/** What has sounded in this run; it lies in the concept's state, which a new run replaces. */
interface Marks {
  tooth?: number;
  wasLocked?: boolean;
  bell?: number;
  kicked?: boolean;
}

const { update } = RestActor;

RestActor.update = (screen, dt, phase, age) => {
  update(screen, dt, phase, age);
  const { actor, concept, primary } = shutterOf(screen);
  if (!primary || actor.drag || actor.recovery) return;
  const { progress } = concept;
  const state: typeof concept.state & Marks = concept.state;
  // One knock for every 6 units: a bottom that goes from 17 to 18 takes the tooth from 2 to 3.
  const tooth = Math.floor(state.bottom / 6);
  // Bells 0, 1 and 2 begin at 0, 0.08 and 0.16 of the way; the -1 kept from other phases makes the
  // first one ring at once.
  const bell = phase === 'uncover' ? Math.floor(progress / 0.08) : -1;
  if (phase === 'cover') {
    if (state.mode === 'hang' && state.tooth !== undefined && state.tooth !== tooth) sound(TOOTH);
    if (state.lock && !state.wasLocked) sound(LOCK);
  } else if (phase === 'uncover') {
    if (progress < 0.24 && bell !== state.bell) sound(ALARM);
  } else if (phase === 'fastUncover' && progress >= 1 / 7 && !state.kicked) {
    state.kicked = true;
    sound(KICK);
  }
  Object.assign(state, { tooth, wasLocked: state.lock, bell });
};
