/*
 * Draws the frame of the main window: the title bar, the area below it where the pages are
 * layered, and the components that wait for requests. Shell works out the look of the bar and the
 * top of the main area from the current pathname, so both change with the route. The language and
 * owner keys are read here and handed down to RouteLayers, which waits for useIsDrawn, while the
 * request components mount at once.
 */
import { useEffect } from 'react';
import { useLocation } from 'react-router';
import { reportMainUiExposure } from '../../analytics/mainUiExperiment';
import { useContentKey } from '../../app/http/useContentKey';
import { useDocumentVisible } from '../../app/motion/useDocumentVisible';
import { PATHS, pageNameOf } from '../../app/navigation/paths';
import { setTitleBarHidden, useTitleBarHidden } from '../../app/navigation/titleBarHidden';
import { PlaceOnDesktopProvider } from '../../deskClocks/PlaceOnDesktopProvider';
import { TrialRequests } from '../../deskClocks/TrialRequests';
import { OnboardingGate } from '../../onboarding/OnboardingGate';
import { pageVariant } from '../pageVariant';
import { TitleBar } from '../titleBar/TitleBar';
import { pageTop, titleBarMode } from '../titleBar/titleBarMode';
import { MainShell } from './MainShell';
import { RouteLayers } from './RouteLayers';
import { ShellRequests } from './ShellRequests';
import { useIsDrawn } from './useIsDrawn';
import { useOwnerKey } from './useOwnerKey';
import { useShellEffects } from './useShellEffects';
import './ShellLayout.css';

function Shell() {
  const { pathname } = useLocation();
  const { variant, flat } = titleBarMode(pageVariant, pathname);
  // The hook stands before the && so that it runs in every render. A bar that isn't flat stays
  // visible, even while the shared flag says hidden.
  const isHidden = useTitleBarHidden() && flat;
  const isDrawn = useIsDrawn();
  const language = useContentKey();
  const owner = useOwnerKey();
  // Here too the hook must come first: behind the pathname test it would be skipped on other
  // pages, and React needs the same hooks in the same order.
  const isHomeSeen = useDocumentVisible() && pathname === PATHS.today;

  // biome-ignore lint/correctness/useExhaustiveDependencies: with every page
  useEffect(() => setTitleBarHidden(false), [pathname]);
  useShellEffects(pathname);
  useEffect(() => {
    // Runs again each time the home page comes back into view, not just once per window.
    if (isHomeSeen) reportMainUiExposure();
  }, [isHomeSeen]);

  return (
    <div className="desk-placement-base">
      <div className="bq-shell">
        <TitleBar variant={variant} flat={flat} hidden={isHidden} />
        <main className="bq-shell-main" style={{ top: pageTop(pageVariant, pathname) }}>
          <PlaceOnDesktopProvider source={pageNameOf(pathname)}>
            {isDrawn && <RouteLayers language={language} owner={owner} />}
            <ShellRequests />
            <TrialRequests />
          </PlaceOnDesktopProvider>
        </main>
      </div>
    </div>
  );
}

/** Everything that stays on screen while the main window's pages change. */
export const ShellLayout = () => (
  <MainShell>
    <OnboardingGate>
      <Shell />
    </OnboardingGate>
  </MainShell>
);
