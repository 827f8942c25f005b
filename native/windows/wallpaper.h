#pragma once
#include <windows.h>

#include "ground.h"

/** The application's window on its way to the desktop and back. */
typedef struct {
  HWND window;
  Ground ground;
  /** As the application made it. */
  LONG_PTR style;
  LONG_PTR extendedStyle;
  /** Where the window came to lie when it was last put somewhere. */
  RECT place;
} Wallpaper;

/** Puts the window on the ground and shows it. Returns NULL, or why it can't lie there. */
const char *layDown(Wallpaper *wallpaper, const RECT *bounds);

void moveTo(Wallpaper *wallpaper, const RECT *bounds);

/** FALSE when the shell, the window, or the bond between them is gone. */
BOOL isStillThere(const Wallpaper *wallpaper);

/** The window lies where it was put, below the icons and above the picture. */
BOOL isInPlace(const Wallpaper *wallpaper);

/** Hides the window, gives it back, and has the shell show its own picture. */
void pickUp(const Wallpaper *wallpaper);
