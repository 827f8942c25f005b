#include "ground.h"

#include <wchar.h>

/** Makes the shell keep icons and picture in windows of their own, as it does while it fades from picture to picture. */
#define MAKE_ROOM 0x052C
#define PATIENCE_MS 1000

static HWND shellWindow(void) { return FindWindowW(L"Progman", NULL); }

static HWND iconsIn(HWND holder) { return FindWindowExW(holder, NULL, L"SHELLDLL_DefView", NULL); }

static DWORD processOf(HWND window) {
  DWORD process = 0;
  GetWindowThreadProcessId(window, &process);
  return process;
}

/** The shell has other windows of this class, without any size. */
static BOOL isLayer(HWND window, DWORD shell) {
  RECT area;
  return processOf(window) == shell && GetClientRect(window, &area) && !IsRectEmpty(&area);
}

static BOOL look(HWND shell, Ground *ground) {
  const HWND icons = iconsIn(shell);
  if (icons) {
    // Since Windows 11 24H2 the shell's window holds both, the picture below the icons.
    *ground = (Ground){shell, icons};
    return FindWindowExW(shell, NULL, L"WorkerW", NULL) != NULL;
  }
  // Before, the icons lie in one window of the whole desktop, and the next one below has the picture.
  BOOL isBelowIcons = FALSE;
  const DWORD process = processOf(shell);
  for (HWND layer = NULL; (layer = FindWindowExW(NULL, layer, L"WorkerW", NULL));) {
    if (isBelowIcons && isLayer(layer, process)) {
      *ground = (Ground){layer, NULL};
      return TRUE;
    }
    isBelowIcons = isBelowIcons || iconsIn(layer) != NULL;
  }
  return FALSE;
}

BOOL findGround(Ground *ground) {
  // Which words the shell understands differs; those that it doesn't know do nothing.
  static const struct {
    WPARAM first;
    LPARAM second;
  } WORDS[] = {{0xD, 1}, {0, 0}};
  const HWND shell = shellWindow();
  if (!shell) return FALSE;
  for (size_t word = 0; word < ARRAYSIZE(WORDS) && !look(shell, ground); word += 1) {
    SendMessageTimeoutW(shell, MAKE_ROOM, WORDS[word].first, WORDS[word].second, SMTO_ABORTIFHUNG, PATIENCE_MS, NULL);
  }
  return look(shell, ground);
}

BOOL isOfShell(HWND window) {
  wchar_t class[64] = L"";
  GetClassNameW(window, class, ARRAYSIZE(class));
  // Start menu and search come from processes of their own. Apps lie in a frame; only the shell shows this bare.
  if (wcscmp(class, L"Windows.UI.Core.CoreWindow") == 0) return TRUE;
  const HWND shell = shellWindow();
  // Its folders are programs like any other.
  return shell && processOf(window) == processOf(shell) && wcscmp(class, L"CabinetWClass") != 0;
}
