import type { ReactNode } from 'react';

export const OnboardingGate = ({ children }: { readonly children: ReactNode }) => children;
