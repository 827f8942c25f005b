#include "cover.h"

#include <dwmapi.h>

#include "ground.h"

/** Asked for `found`. */
typedef struct {
  const RECT *display;
  BOOL found;
} Search;

/** Not shown although it counts as visible: on another virtual desktop, or an app that sleeps. */
static BOOL isCloaked(HWND window) {
  DWORD reason = 0;
  return SUCCEEDED(DwmGetWindowAttribute(window, DWMWA_CLOAKED, &reason, sizeof reason)) && reason != 0;
}

/** Lies over everything and lets it show, as the notes of a recorder do. */
static BOOL isSeeThrough(HWND window) {
  const LONG_PTR style = GetWindowLongPtrW(window, GWL_EXSTYLE);
  if (style & WS_EX_TRANSPARENT) return TRUE;
  if (!(style & WS_EX_LAYERED)) return FALSE;
  BYTE opacity = 0;
  DWORD uses = 0;
  // It fails for a window whose every pixel has an opacity of its own.
  if (!GetLayeredWindowAttributes(window, NULL, &opacity, &uses)) return TRUE;
  return (uses & LWA_COLORKEY) || ((uses & LWA_ALPHA) && opacity < 255);
}

static BOOL CALLBACK lookAt(HWND window, LPARAM given) {
  Search *search = (Search *)given;
  RECT bounds, shared;
  search->found = IsWindowVisible(window) && !IsIconic(window) && GetWindowRect(window, &bounds) &&
                  IntersectRect(&shared, &bounds, search->display) && EqualRect(&shared, search->display) &&
                  !isSeeThrough(window) && !isCloaked(window) && !isOfShell(window);
  return !search->found;
}

BOOL isCovered(const RECT *display) {
  Search search = {display, FALSE};
  EnumWindows(lookAt, (LPARAM)&search);
  return search.found;
}
