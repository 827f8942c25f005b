import type { CreateImageWindowRequest, ImageWindowRecord } from '../../../shared/channels';
import { readDeskClockPreferences } from '../../../shared/deskClockPreferences';
import { changeClock } from '../changeClock';
import { placeAt } from '../chosenPlace';
import { imageWindowEdge } from '../clockLayout';
import { openFlight } from '../flight/openFlight';
import type { PlacementReport } from '../flight/placementReport';
import { playPlacement } from '../flight/playPlacement';
import { fullscreenWhenShown } from '../worldClocks';
import { imageWindowPlacementOptions } from './clockPlacement';
import { clockReveal } from './clockReveal';
import { loadClockPage, openClockWindow } from './clockWindow';
import { armDeskIntro } from './deskIntro';
import { attachFirstPlacementHint } from './firstPlacementHint';

export interface ClockOrder
  extends Pick<CreateImageWindowRequest, 'fullscreen' | 'deskPlacement' | 'deskSource' | 'deskPlaceSkip'> {
  readonly record: ImageWindowRecord;
  readonly report: PlacementReport;
  /** Called once the clock's window stands with its page. */
  readonly onOpened: () => void;
}

/** Settles when the clock stands, after the flight that may bring it there. */
export function createImageWindow(order: ClockOrder): Promise<void> {
  const { record, fullscreen, deskSource, report } = order;
  const layout = imageWindowPlacementOptions(imageWindowEdge(record.size));
  const clock = {
    record,
    ...placeAt(layout.face),
    isPinned: true,
    isHidden: false,
    preferences: readDeskClockPreferences(null),
  };

  return openClockWindow(clock, layout, async (window) => {
    if (order.deskPlacement) armDeskIntro(window);
    const publish = () => changeClock(window, { isPublished: true });
    if (!fullscreen) attachFirstPlacementHint(window);

    const { flight, skip } = openFlight(order);
    if (flight) report.mark('created');
    const reveal = clockReveal(window, flight !== undefined);
    const flown = flight && playPlacement(flight, window, reveal, publish, report);
    if (skip) {
      window.on('show', publish);
      report.finish(skip.code, skip.detail);
    }

    const opened = loadClockPage(window, record, {
      ...(flight && { deskPlace: '1' }),
    }).then((isOpen) => {
      if (!isOpen) return;
      if (fullscreen) fullscreenWhenShown(window);
      order.onOpened();
    });
    // The other pages have time to draw the news while this one is on its way.
    if (!deskSource) publish();
    await Promise.all([opened, flown]);
  });
}
