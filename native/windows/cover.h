#pragma once
#include <windows.h>

/** Whether a full-screen program covers the display, or a window that hides it as wholly. */
BOOL isCovered(const RECT *display);
