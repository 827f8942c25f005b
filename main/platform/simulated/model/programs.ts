import { basename } from 'node:path/posix';
import type { ProgramEvents, Programs, RunningProgram } from '../../platform';
import { EventHub } from './eventHub';
import type { Turns } from './turns';

/** The program's own side. */
export interface ProgramSide {
  readonly args: readonly string[];
  say(text: string): void;
  complain(text: string): void;
  end(exitCode: number | null): void;
}

export interface ProgramPlay {
  /** The application has written to it. */
  hear?(text: string): void;
  /** The application will write no more. */
  inputEnded?(): void;
  /** Killed; it can't say anything any more. */
  killed?(): void;
}

/** Plays a program from its start on. */
export type StandIn = (program: ProgramSide) => ProgramPlay;

/** Nothing is run: known programs are played by stand-ins, and there are no others. */
export class SimulatedPrograms implements Programs {
  readonly #standIns = new Map<string, StandIn>();
  readonly #turns: Turns;

  constructor(turns: Turns) {
    this.#turns = turns;
  }

  /** `name`: of the program's file, wherever it lies. */
  standIn(name: string, play: StandIn): void {
    this.#standIns.set(name, play);
  }

  start(path: string, args: readonly string[]): RunningProgram {
    const events = new EventHub<ProgramEvents>();
    const standIn = this.#standIns.get(basename(path.replaceAll('\\', '/')));
    let hasEnded = false;
    let isInputOpen = true;
    let play: ProgramPlay = {};
    const whileRunning = (act: () => void) => {
      if (!hasEnded) act();
    };
    const end = (exitCode: number | null) => {
      hasEnded = true;
      this.#turns.soon(() => events.emit('ended', exitCode));
    };
    this.#turns.soon(() => {
      if (standIn) {
        play = standIn({
          args,
          say: (text) => whileRunning(() => events.emit('output', text)),
          complain: (text) => whileRunning(() => events.emit('error-output', text)),
          end: (exitCode) => whileRunning(() => end(exitCode)),
        });
        return;
      }
      hasEnded = true;
      events.emit('start-failed', new Error(`spawn ${path} ENOENT`));
    });
    return {
      on: (name, listener) => events.on(name, listener),
      write: (text) =>
        this.#turns.soon(() => {
          if (hasEnded || !isInputOpen) events.emit('input-failed', new Error('write EPIPE'));
          else play.hear?.(text);
        }),
      endInput: () =>
        this.#turns.soon(() =>
          whileRunning(() => {
            isInputOpen = false;
            play.inputEnded?.();
          }),
        ),
      kill: () =>
        this.#turns.soon(() =>
          whileRunning(() => {
            play.killed?.();
            end(null);
          }),
        ),
    };
  }
}
