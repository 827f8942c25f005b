import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { FlySettings, ReminderCommand } from '../../../shared/channels';
import { parseFlySettings } from '../../../shared/restReminder/flySettings';
import { translateAny } from '../../app/languages/translateAny';
import { useLatest } from '../../app/motion/useLatest';
import type { FlyReminder } from '../status/useFlyReminder';

/** After the last change of a duration. */
const SAVE_DELAY_MS = 500;

export interface FlySettingsDraft {
  /** The user's own choice, also of what isn't offered at present. */
  readonly draft: FlySettings;
  /** The rule that the draft breaks, in the user's language. */
  readonly validation: string | null;
  /** Sends the draft, or other settings, with a command; false when they are invalid or refused. */
  readonly save: (command: ReminderCommand | 'settings', settings?: FlySettings) => Promise<boolean>;
  /** Saved once no further change follows. */
  readonly change: (patch: Partial<FlySettings>) => void;
  /** Saved at once. */
  readonly appearance: (patch: Partial<FlySettings>) => Promise<boolean>;
  readonly clearFeedback: () => void;
}

const chosenIn = ({ preferredSettings, settings }: FlyReminder['status']): FlySettings => preferredSettings ?? settings;

/** The settings while the user works on them. */
export function useFlySettingsDraft(
  status: FlyReminder['status'],
  ready: boolean,
  run: FlyReminder['run'],
): FlySettingsDraft {
  const [draft, setDraft] = useState(() => chosenIn(status));
  const [validation, setValidation] = useState<string | null>(null);
  /** Ahead of `draft` until the next render. */
  const current = useRef(draft);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const isAdopted = useRef(ready);

  function put(next: FlySettings): void {
    current.current = next;
    setDraft(next);
  }

  // biome-ignore lint/correctness/useExhaustiveDependencies: later statuses leave the draft alone
  useLayoutEffect(() => {
    if (!ready || isAdopted.current) return;
    isAdopted.current = true;
    put(chosenIn(status));
  }, [ready]);

  const save: FlySettingsDraft['save'] = async (command, settings = current.current) => {
    let valid: FlySettings;
    try {
      valid = parseFlySettings(settings);
    } catch (error) {
      setValidation((error instanceof Error && error.message) || '请输入有效时间。');
      return false;
    }
    setValidation(null);
    return run(command, valid);
  };

  const saveLatest = useLatest(() => {
    timer.current = undefined;
    void save('settings');
  });
  useEffect(
    () => () => {
      if (timer.current === undefined) return;
      clearTimeout(timer.current);
      saveLatest.current();
    },
    [saveLatest],
  );

  return {
    draft,
    validation: validation && translateAny(validation),
    save,
    change(patch) {
      put({ ...current.current, ...patch });
      setValidation(null);
      clearTimeout(timer.current);
      timer.current = setTimeout(() => saveLatest.current(), SAVE_DELAY_MS);
    },
    appearance(patch) {
      put({ ...current.current, ...patch });
      return save('settings');
    },
    clearFeedback: () => setValidation(null),
  };
}
