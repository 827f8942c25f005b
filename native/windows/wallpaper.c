#include "wallpaper.h"

#include <stdio.h>
#include <wchar.h>

/** Styles of a window that stands for itself. */
#define STANDALONE (WS_POPUP | WS_OVERLAPPEDWINDOW)

/** The system would redraw the whole application in the shell's scaling. */
static BOOL isScaledAlike(HWND one, HWND other) {
  return GetAwarenessFromDpiAwarenessContext(GetWindowDpiAwarenessContext(one)) ==
         GetAwarenessFromDpiAwarenessContext(GetWindowDpiAwarenessContext(other));
}

static void giveBack(const Wallpaper *wallpaper) {
  const HWND window = wallpaper->window;
  SetParent(window, NULL);
  SetWindowLongPtrW(window, GWL_STYLE, wallpaper->style & ~WS_VISIBLE);
  SetWindowLongPtrW(window, GWL_EXSTYLE, wallpaper->extendedStyle);
}

const char *layDown(Wallpaper *wallpaper, const RECT *bounds) {
  const HWND window = wallpaper->window;
  const HWND holder = wallpaper->ground.holder;
  if (!isScaledAlike(window, holder)) return "desktop_dpi_incompatible";
  wallpaper->style = GetWindowLongPtrW(window, GWL_STYLE);
  wallpaper->extendedStyle = GetWindowLongPtrW(window, GWL_EXSTYLE);
  // A layered window keeps its own picture: the shell's may have none to draw on, and nothing stays behind in it.
  SetWindowLongPtrW(window, GWL_EXSTYLE, wallpaper->extendedStyle | WS_EX_LAYERED);
  SetLayeredWindowAttributes(window, 0, 255, LWA_ALPHA);
  SetWindowLongPtrW(window, GWL_STYLE, (wallpaper->style & ~STANDALONE) | WS_CHILD);
  SetLastError(0);
  SetParent(window, holder);
  const DWORD code = GetLastError();
  if (!isStillThere(wallpaper)) {
    static char refusal[32];
    giveBack(wallpaper);
    snprintf(refusal, sizeof refusal, "desktop_refused %lu", code);
    return code == ERROR_INVALID_STATE ? "desktop_dpi_incompatible" : refusal;
  }
  moveTo(wallpaper, bounds);
  return NULL;
}

void moveTo(Wallpaper *wallpaper, const RECT *bounds) {
  const Ground *ground = &wallpaper->ground;
  RECT area = *bounds;
  MapWindowPoints(NULL, ground->holder, (POINT *)&area, 2);
  SetWindowPos(wallpaper->window, ground->icons ? ground->icons : HWND_TOP, area.left, area.top,
               area.right - area.left, area.bottom - area.top, SWP_NOACTIVATE | SWP_SHOWWINDOW | SWP_FRAMECHANGED);
  GetWindowRect(wallpaper->window, &wallpaper->place);
}

BOOL isStillThere(const Wallpaper *wallpaper) {
  return GetAncestor(wallpaper->window, GA_PARENT) == wallpaper->ground.holder;
}

/** Icons above, and no picture between. */
static BOOL isRightBelow(HWND window, HWND icons) {
  for (HWND above = window; (above = GetWindow(above, GW_HWNDPREV));) {
    wchar_t class[16] = L"";
    GetClassNameW(above, class, ARRAYSIZE(class));
    if (above == icons) return TRUE;
    if (wcscmp(class, L"WorkerW") == 0) return FALSE;
  }
  return FALSE;
}

BOOL isInPlace(const Wallpaper *wallpaper) {
  const HWND icons = wallpaper->ground.icons;
  RECT now;
  return GetWindowRect(wallpaper->window, &now) && EqualRect(&now, &wallpaper->place) &&
         IsWindowVisible(wallpaper->window) && (!icons || isRightBelow(wallpaper->window, icons));
}

void pickUp(const Wallpaper *wallpaper) {
  const Ground *ground = &wallpaper->ground;
  if (isStillThere(wallpaper)) {
    ShowWindow(wallpaper->window, SW_HIDE);
    giveBack(wallpaper);
  }
  RedrawWindow(ground->holder, NULL, NULL, RDW_INVALIDATE | RDW_ERASE | RDW_ALLCHILDREN);
  // Where the picture has a window for itself, the shell paints it there only when it hears of a change.
  if (!ground->icons) SystemParametersInfoW(SPI_SETDESKWALLPAPER, 0, NULL, SPIF_SENDCHANGE);
}
