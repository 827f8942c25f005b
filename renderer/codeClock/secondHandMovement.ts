import { useEffect, useState } from 'react';
import { onSharedTextChange, readSharedText, writeSharedText } from '../app/sharedText';
import type { SecondHandMovement } from './format';

const STORAGE_KEY = 'second-hand-movement';
const CHANGE_EVENT = 'second-hand-movement-change';

export const isSecondHandMovement = (value: unknown): value is SecondHandMovement =>
  value === 'quartz' || value === 'mechanical' || value === 'digital';

export function readSecondHandMovement(): SecondHandMovement {
  const stored = readSharedText(STORAGE_KEY);
  return isSecondHandMovement(stored) ? stored : 'quartz';
}

export function persistSecondHandMovement(movement: SecondHandMovement): void {
  writeSharedText(STORAGE_KEY, movement);
  window.dispatchEvent(new CustomEvent(CHANGE_EVENT, { detail: movement }));
}

interface MovementSetting {
  readonly movement: SecondHandMovement;
  readonly setMovement: (movement: SecondHandMovement) => void;
}

/** How the second hands of all clocks move, in every window. */
export function useSecondHandMovement(): MovementSetting {
  const [movement, setMovement] = useState(readSecondHandMovement);
  useEffect(() => {
    const readAgain = () => setMovement(readSecondHandMovement());
    const onChange = (event: Event) => {
      const { detail } = event as CustomEvent<unknown>;
      if (isSecondHandMovement(detail)) setMovement(detail);
      else readAgain();
    };
    window.addEventListener(CHANGE_EVENT, onChange);
    const stopListening = onSharedTextChange(STORAGE_KEY, readAgain);
    return () => {
      window.removeEventListener(CHANGE_EVENT, onChange);
      stopListening();
    };
  }, []);
  return { movement, setMovement: persistSecondHandMovement };
}
