import type { ComponentType } from 'react';
import { readWindowRoute, type WindowKind } from '../app/navigation/windowRoute';
import { DeskTrialPage } from '../deskClocks/DeskTrialPage';
import { FlyOverlayPage, MinerOverlayPage } from '../later/restReminder';
import type { WindowOf } from './windowBundles';

const ReminderPage = () => (readWindowRoute().query.mode === 'miner' ? <MinerOverlayPage /> : <FlyOverlayPage />);

const PAGES: Readonly<Partial<Record<WindowKind, ComponentType>> & Record<WindowOf<'overlay'>, ComponentType>> = {
  trial: DeskTrialPage,
  reminder: ReminderPage,
};

/** Windows that wait for no session: the rest reminder over the desktop, and a guest's trial. */
export function OverlayWindow() {
  const { kind } = readWindowRoute();
  const Page = kind && PAGES[kind];
  return Page ? <Page /> : null;
}
