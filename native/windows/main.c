/*
 * Puts a window of the application behind the icons of the desktop, as the wallpaper of one display:
 *
 *   BrisquelWallpaper.exe <window> <process> <x> <y> <width> <height>
 *
 * It says "ready", "fullscreen 1", "fullscreen 0" and "error …", hears "bounds x y width height" and "stop", and ends
 * with its input. `npm run windows-helper` builds it.
 */
#include <stdlib.h>

#include "cover.h"
#include "protocol.h"
#include "wallpaper.h"

/** After a login the shell may need a while. */
#define PATIENCE_MS 8000
#define STEP_MS 500
/** Scaled bounds are whole pixels, and miss the display's edges by this at most. */
#define ROUNDING 2

/** Tells the built program from one that was built of other sources. */
__attribute__((used)) static const char builtOf[] = "built of " SOURCE_DIGEST;

static Wallpaper wallpaper;
static RECT bounds;
static BOOL isDown = FALSE;
static BOOL wasCovered = FALSE;
static ULONGLONG start;

static BOOL isNear(LONG one, LONG other) { return abs(one - other) <= ROUNDING; }

static RECT displayAround(const RECT *area) {
  MONITORINFO display = {.cbSize = sizeof display};
  GetMonitorInfoW(MonitorFromRect(area, MONITOR_DEFAULTTONEAREST), &display);
  return display.rcMonitor;
}

/** The whole display where the given bounds mean it. */
static RECT meantBounds(void) {
  const RECT display = displayAround(&bounds);
  const BOOL isDisplay = isNear(bounds.left, display.left) && isNear(bounds.top, display.top) &&
                         isNear(bounds.right, display.right) && isNear(bounds.bottom, display.bottom);
  return isDisplay ? display : bounds;
}

static void tellOfCover(void) {
  const RECT display = displayAround(&bounds);
  const BOOL covered = isCovered(&display);
  if (covered != wasCovered) say(covered ? "fullscreen 1" : "fullscreen 0");
  wasCovered = covered;
}

static void move(void) {
  const RECT meant = meantBounds();
  moveTo(&wallpaper, &meant);
}

/** Returns NULL, or why it can't go on. */
static const char *step(void) {
  if (isDown) {
    if (!isStillThere(&wallpaper)) return "desktop_gone";
    if (!isInPlace(&wallpaper)) move();
    tellOfCover();
    return NULL;
  }
  if (!findGround(&wallpaper.ground)) return GetTickCount64() - start < PATIENCE_MS ? NULL : "desktop_not_found";
  const RECT meant = meantBounds();
  const char *failure = layDown(&wallpaper, &meant);
  if (failure) return failure;
  isDown = TRUE;
  tellOfCover();
  say("ready");
  return NULL;
}

static const char *run(void) {
  listenToInput();
  start = GetTickCount64();
  SetTimer(NULL, 0, STEP_MS, NULL);
  const char *failure = step();
  MSG heard;
  while (!failure && GetMessageW(&heard, NULL, 0, 0) > 0) {
    if (heard.message == WM_TIMER) failure = step();
    else if (heard.message == HEARD_STOP) return NULL;
    else if (heard.message == HEARD_NONSENSE) return "input_not_understood";
    else if (heard.message == HEARD_BOUNDS) {
      bounds = boundsOf(&heard);
      if (isDown) move();
    }
  }
  return failure;
}

int main(int count, char **arguments) {
  Order order;
  DWORD owner = 0;
  const char *failure;
  if (!readOrder(count, arguments, &order)) failure = "arguments_not_understood";
  else if (!GetWindowThreadProcessId(order.window, &owner) || owner != order.process) failure = "window_not_found";
  else {
    wallpaper.window = order.window;
    bounds = order.bounds;
    failure = run();
  }
  if (failure) sayError(failure);
  if (isDown) pickUp(&wallpaper);
  return failure ? 1 : 0;
}
