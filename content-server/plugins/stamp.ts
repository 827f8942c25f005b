/*
 * Paints a postage stamp whose price is the time. Each frame is built from below: the sheet with
 * its picture, what moves in it, the digits with the postmark, and the hand stamp on top. Sheet
 * and print are stills under a key, while the rest is painted in every frame. The chosen issue
 * supplies picture, places and tilt.
 */
import { readCalendarDay } from './kit/calendarDay';
import { createClock, variantOf } from './kit/clock';
import { lightHour } from './kit/daylight';
import { loadPosterFace } from './kit/fonts';
import { lifted, speckle } from './kit/materials';
import { printTime } from './kit/printedTime';
import { at } from './kit/shapes';
import { bridge } from './stamp/bridge';
import { goose } from './stamp/goose';
import { drawHandStamp, isPrinted, tremble } from './stamp/handStamp';
import type { Issue } from './stamp/issue';
import { lemon } from './stamp/lemon';
import { moon } from './stamp/moon';
import { mountain } from './stamp/mountain';
import { printLightAt } from './stamp/printLight';
import { drawPostmark, perforated } from './stamp/sheet';
import { sunrise } from './stamp/sunrise';
import { swimmer } from './stamp/swimmer';

/**
 * These names are the values of the issue parameter, so defaultParams must use one of them.
 */
const issues: Readonly<Record<string, Issue>> = { sunrise, goose, bridge, lemon, mountain, moon, swimmer };

/** Paints around the middle of the face. */
function turned(ctx: CanvasRenderingContext2D, angle: number, paint: () => void): void {
  at(
    ctx,
    240,
    240,
    () => {
      // Moves the origin back, so that painters keep the face's own coordinates.
      ctx.translate(-240, -240);
      paint();
    },
    angle,
  );
}

export default createClock({
  id: 'stamp',
  name: 'Postage',
  kind: 'digital',
  fps: 16,
  defaultParams: { issue: 'sunrise' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    const issue = variantOf(issues, values.issue);
    const { ctx } = stage;
    const light = printLightAt(lightHour(now.time));
    const printed = isPrinted(now) ? now.digits : now.before;
    const day = readCalendarDay(values).date;
    // Stills lie on the sheet's tilt by themselves: turning them in every frame would cost more than all that moves.
    const tilted = (on: CanvasRenderingContext2D, paint: () => void) => turned(on, issue.tilt, paint);
    // An issue that is astir leaves out of its sheet what live() draws instead, as bridge does
    // with its span.
    const isBare = issue.isAstir?.(now) ?? false;
    turned(ctx, tremble(now), () => {
      stage.still(isBare ? 'bare sheet' : 'sheet', light.key, (still) =>
        tilted(still, () => {
          lifted(still, perforated(issue.corners), issue.ground, 8, 0.38);
          still.save();
          still.clip(issue.picture);
          issue.paint(still, light, isBare);
          // Ends the clip to the picture, so that speckle isn't confined to it.
          still.restore();
          speckle(still, 500, 0.05);
        }),
      );
      tilted(ctx, () => issue.live(stage, now, light));
      stage.still('print', `${printed.join('')}/${day}`, (still) =>
        tilted(still, () => {
          printTime(still, { ...now, digits: printed }, issue.price);
          // Set after the digits, so it holds only the postmark within the perforation.
          still.clip(perforated(issue.corners));
          drawPostmark(still, issue.postmark, issue.ground, day);
        }),
      );
      tilted(ctx, () => drawHandStamp(stage, now, issue.price));
    });
  },
});
