import type { ExperimentDecision, ExperimentKey, UIVariant } from '../../shared/channels';
import { ALL_EXPERIMENT_KEYS, experimentFeature } from '../../shared/experiments';
import { platform } from '../platform/platform';
import { assignmentLastResponse, fetchExperimentAssignments } from './experimentAssignments';
import { type ExperimentFile, openExperimentFile, readExperimentState, saveExperimentState } from './experimentFile';

export interface Installation {
  /** Where its state is kept. */
  readonly directory: string;
  readonly distinctId: string;
  readonly isFirstLaunch: boolean;
}

interface Experiment {
  readonly key: ExperimentKey;
  state: ExperimentDecision;
  lastResponse?: string;
  /** The variant that the server gives, or null; undefined until it has answered. */
  response?: UIVariant | null;
  decision?: Promise<ExperimentDecision>;
}

interface ExperimentRun {
  readonly file: ExperimentFile;
  readonly experiments: readonly Experiment[];
  readonly requestStartedAt: number;
  /** Ends with the server's answer, whatever it is. */
  readonly request: Promise<void>;
}

/** Nobody looks at an empty window for longer. */
const PATIENCE_MS = 1000;

let run: ExperimentRun | null = null;
const exposures = new Set<string>();

function openExperiment(file: ExperimentFile, key: ExperimentKey, isFirstLaunch: boolean): Experiment {
  const stored = readExperimentState(file, key);
  if (stored) return { key, ...stored };
  // Who knows the program already would notice a change, so only new installations take part.
  const experiment: Experiment = { key, state: { status: isFirstLaunch ? 'undecided' : 'excluded' } };
  saveExperimentState(file, key, experiment);
  return experiment;
}

async function askForVariants(
  file: ExperimentFile,
  experiments: readonly Experiment[],
  distinctId: string,
): Promise<void> {
  if (experiments.length === 0) return;
  const { assignments, summary } = await fetchExperimentAssignments(distinctId);
  for (const experiment of experiments) {
    experiment.response = assignments[experiment.key] ?? null;
    experiment.lastResponse = assignmentLastResponse(experiment.response, summary);
    saveExperimentState(file, experiment.key, experiment);
  }
}

/** Called once, as soon as it is known whose installation this is. */
export function startExperiments({ directory, distinctId, isFirstLaunch }: Installation): void {
  const file = openExperimentFile(directory);
  const experiments = ALL_EXPERIMENT_KEYS.map((key) => openExperiment(file, key, isFirstLaunch));
  const undecided = experiments.filter(({ state }) => state.status === 'undecided');
  run = {
    file,
    experiments,
    requestStartedAt: platform().clock.monotonic(),
    request: askForVariants(file, undecided, distinctId),
  };
}

/** Until the server has answered, but no longer than a second after the start. */
async function waitForVariant({ request, requestStartedAt }: ExperimentRun): Promise<void> {
  const rest = requestStartedAt + PATIENCE_MS - platform().clock.monotonic();
  if (rest <= 0) return;
  let timer: NodeJS.Timeout | undefined;
  const patience = new Promise<void>((resolve) => {
    timer = setTimeout(resolve, rest);
  });
  await Promise.race([request, patience]).finally(() => clearTimeout(timer));
}

async function decideOnce(
  run: ExperimentRun,
  experiment: Experiment,
  isEligible: boolean,
  onEnrolled: (variant: UIVariant) => void,
): Promise<ExperimentDecision> {
  if (isEligible && experiment.response === undefined) await waitForVariant(run);
  const variant = isEligible ? experiment.response : null;
  experiment.state = variant ? { status: 'enrolled', variant } : { status: 'excluded' };
  saveExperimentState(run.file, experiment.key, experiment);
  if (variant) onEnrolled(variant);
  return experiment.state;
}

/** Decided once and for all: only who is eligible when first asked can get a variant. */
export async function decideExperiment(
  key: ExperimentKey,
  { eligible }: { readonly eligible: boolean },
  onEnrolled: (variant: UIVariant) => void = () => {},
): Promise<ExperimentDecision> {
  const experiment = run?.experiments.find((each) => each.key === key);
  if (!run || !experiment) return { status: 'excluded' };
  if (experiment.state.status !== 'undecided') return experiment.state;
  experiment.decision ??= decideOnce(run, experiment, eligible, onEnrolled);
  return experiment.decision;
}

const variantOf = (key: ExperimentKey): UIVariant | null => {
  const state = run?.experiments.find((each) => each.key === key)?.state;
  return state?.status === 'enrolled' ? state.variant : null;
};

/** The variants that the installation takes part with, by the names that events carry them under. */
export const getExperimentFeatureProperties = (): Readonly<Record<string, UIVariant>> =>
  Object.fromEntries(
    ALL_EXPERIMENT_KEYS.flatMap((key) => {
      const variant = variantOf(key);
      return variant ? [[experimentFeature(key), variant]] : [];
    }),
  );

/** True once a session, and only when the user has seen what the experiment gave them. */
export function shouldRecordExposure(
  key: ExperimentKey,
  displayed: unknown,
  sessionId: string,
): displayed is UIVariant {
  const exposure = `${key}:${sessionId}`;
  const variant = variantOf(key);
  if (!variant || displayed !== variant || exposures.has(exposure)) return false;
  exposures.add(exposure);
  return true;
}
