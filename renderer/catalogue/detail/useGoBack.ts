import { useCallback, useRef } from 'react';
import { useLocation, useNavigate } from 'react-router';
import { PATHS } from '../../app/navigation/paths';

/** The router numbers its entries. The browser's own count also holds those ahead. */
const isFirstEntry = (): boolean => !(window.history.state?.idx > 0);

/** Goes to where the user came from. */
export function useGoBack(): () => void {
  const navigate = useNavigate();
  const { key } = useLocation();
  const left = useRef<string>(null);
  return useCallback(() => {
    // The browser takes a moment to go back. A second press meanwhile would lead a page too far.
    if (left.current === key) return;
    left.current = key;
    void (isFirstEntry() ? navigate(PATHS.flow) : navigate(-1));
  }, [navigate, key]);
}
