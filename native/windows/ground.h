#pragma once
#include <windows.h>

/** Where on the desktop a wallpaper window belongs. */
typedef struct {
  /** Window of the shell that takes it in. */
  HWND holder;
  /** The icons, when they lie in the same holder: the wallpaper belongs right below them. Else NULL. */
  HWND icons;
} Ground;

/** Asks the shell to make room when it hasn't yet; FALSE as long as there is none. */
BOOL findGround(Ground *ground);

BOOL isOfShell(HWND window);
