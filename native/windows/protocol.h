#pragma once
#include <windows.h>

/* What the application and this program tell each other. */

/** What the application orders when it starts the program. */
typedef struct {
  HWND window;
  DWORD process;
  /** Of a display, in pixels of the screen. */
  RECT bounds;
} Order;

/** Messages to the thread that asked for them. */
enum {
  HEARD_BOUNDS = WM_APP,
  HEARD_STOP,
  HEARD_NONSENSE,
};

BOOL readOrder(int count, char *const *arguments, Order *order);

/** Tells the calling thread of every line that comes in, and of the end of the input. */
void listenToInput(void);

RECT boundsOf(const MSG *heard);

void say(const char *line);

void sayError(const char *reason);
