import { useCallback } from 'react';
import { useNavigate } from 'react-router';
import { PATHS } from '../../app/navigation/paths';

/** The router numbers its entries. The browser's own count also holds those ahead. */
const isFirstEntry = (): boolean => !(window.history.state?.idx > 0);

/** Goes to where the user came from. */
export function useGoBack(): () => void {
  const navigate = useNavigate();
  return useCallback(() => void (isFirstEntry() ? navigate(PATHS.flow) : navigate(-1)), [navigate]);
}
