#include "protocol.h"

#include <stdint.h>
#include <stdio.h>
#include <string.h>

#define LONGEST_LINE 64
/** The application kills whoever is still there after two seconds. */
#define LAST_MOMENTS_MS 1500

/** Reads digits as they are written by the application: no sign, no leading zero, nothing else. */
static BOOL readDigits(const char **text, unsigned base, uint64_t largest, uint64_t *value) {
  const char *digits = "0123456789abcdef";
  const char *start = *text;
  uint64_t sum = 0;
  for (;; *text += 1) {
    const char *digit = **text ? strchr(digits, **text) : NULL;
    if (!digit || digit >= digits + base) break;
    const uint64_t next = (uint64_t)(digit - digits);
    if (sum > (largest - next) / base) return FALSE;
    sum = sum * base + next;
  }
  *value = sum;
  return *text == start + 1 || (*text > start && *start != '0');
}

static BOOL readInteger(const char **text, LONG *value) {
  const BOOL isNegative = **text == '-';
  if (isNegative) *text += 1;
  uint64_t size;
  if (!readDigits(text, 10, INT32_MAX, &size) || (isNegative && size == 0)) return FALSE;
  *value = isNegative ? -(LONG)size : (LONG)size;
  return TRUE;
}

/** Four numbers with a space between each two, or the end of the text after the last. */
static BOOL readBounds(const char *text, RECT *bounds) {
  LONG x, y, width, height;
  LONG *const parts[] = {&x, &y, &width, &height};
  for (int part = 0; part < 4; part += 1) {
    if (!readInteger(&text, parts[part])) return FALSE;
    if (*text != (part < 3 ? ' ' : '\0')) return FALSE;
    if (part < 3) text += 1;
  }
  if (width <= 0 || height <= 0 || (int64_t)x + width > INT32_MAX || (int64_t)y + height > INT32_MAX) return FALSE;
  *bounds = (RECT){x, y, x + width, y + height};
  return TRUE;
}

BOOL readOrder(int count, char *const *arguments, Order *order) {
  if (count != 7) return FALSE;
  const char *handle = arguments[1];
  const char *process = arguments[2];
  uint64_t window, id;
  if (!readDigits(&handle, 16, UINT64_MAX, &window) || *handle || window == 0) return FALSE;
  if (!readDigits(&process, 10, UINT32_MAX, &id) || *process || id == 0) return FALSE;
  char bounds[LONGEST_LINE];
  const int length =
      snprintf(bounds, sizeof bounds, "%s %s %s %s", arguments[3], arguments[4], arguments[5], arguments[6]);
  if (length < 0 || length >= (int)sizeof bounds || !readBounds(bounds, &order->bounds)) return FALSE;
  order->window = (HWND)(uintptr_t)window;
  order->process = (DWORD)id;
  return TRUE;
}

/** Returns FALSE when no further line counts. */
static BOOL hear(const char *line, DWORD listener) {
  static const char PREFIX[] = "bounds ";
  RECT bounds;
  if (strncmp(line, PREFIX, sizeof PREFIX - 1) == 0 && readBounds(line + sizeof PREFIX - 1, &bounds)) {
    // A message has room for two numbers in each half.
    const WPARAM corner = (uint32_t)bounds.left | (uint64_t)(uint32_t)bounds.top << 32;
    const LPARAM opposite = (uint32_t)bounds.right | (uint64_t)(uint32_t)bounds.bottom << 32;
    return PostThreadMessageW(listener, HEARD_BOUNDS, corner, opposite);
  }
  PostThreadMessageW(listener, strcmp(line, "stop") == 0 ? HEARD_STOP : HEARD_NONSENSE, 0, 0);
  return FALSE;
}

RECT boundsOf(const MSG *heard) {
  return (RECT){(LONG)heard->wParam, (LONG)(heard->wParam >> 32), (LONG)heard->lParam, (LONG)(heard->lParam >> 32)};
}

/** Ends with the word that ends the program. */
static void hearLines(DWORD listener) {
  char line[LONGEST_LINE + 1];
  size_t length = 0;
  char character;
  DWORD count;
  while (ReadFile(GetStdHandle(STD_INPUT_HANDLE), &character, 1, &count, NULL) && count == 1) {
    if (character == '\n') {
      line[length] = '\0';
      length = 0;
      if (!hear(line, listener)) return;
    } else if (character == '\0' || length == LONGEST_LINE) {
      PostThreadMessageW(listener, HEARD_NONSENSE, 0, 0);
      return;
    } else {
      line[length] = character;
      length += 1;
    }
  }
  PostThreadMessageW(listener, HEARD_STOP, 0, 0);
}

static DWORD WINAPI listen(void *listener) {
  hearLines((DWORD)(uintptr_t)listener);
  // The main thread may wait for a window that doesn't answer any more.
  Sleep(LAST_MOMENTS_MS);
  ExitProcess(1);
}

void listenToInput(void) {
  MSG message;
  // A thread has a queue only once it has looked into it.
  PeekMessageW(&message, NULL, WM_APP, WM_APP, PM_NOREMOVE);
  const HANDLE thread = CreateThread(NULL, 0, listen, (void *)(uintptr_t)GetCurrentThreadId(), 0, NULL);
  if (thread) CloseHandle(thread);
  else PostThreadMessageW(GetCurrentThreadId(), HEARD_STOP, 0, 0);
}

void say(const char *line) {
  char text[LONGEST_LINE + 2];
  const int length = snprintf(text, sizeof text, "%s\n", line);
  DWORD written;
  // Nobody listens any more when this fails, and then the input ends too.
  WriteFile(GetStdHandle(STD_OUTPUT_HANDLE), text, (DWORD)length, &written, NULL);
}

void sayError(const char *reason) {
  char line[LONGEST_LINE];
  snprintf(line, sizeof line, "error %s", reason);
  say(line);
}
