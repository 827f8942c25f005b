/*
 * Plays what the helper meets on Windows, for a trial where there is none:
 *
 *   desktop.exe shell together|apart|bare   the windows of the shell, as they lie since Windows 11 24H2, or before
 *   desktop.exe program                     the application's window, and other programs in full screen
 *
 * Prints "<window> <process>", obeys the lines that come in, and ends with them.
 */
#include <stdio.h>
#include <string.h>
#include <windows.h>

#define MAKE_ROOM 0x052C
#define SHELL_STYLE (WS_EX_TOOLWINDOW | WS_EX_NOACTIVATE)

static const wchar_t *const CLASSES[] = {L"Progman", L"WorkerW", L"SHELLDLL_DefView", L"Program"};

static const char *layout = "";
static HWND desktop, icons, picture;
static int width, height;

static HWND open(const wchar_t *class, DWORD extended, DWORD style, HWND parent) {
  return CreateWindowExW(extended, class, NULL, style, 0, 0, width, height, parent, NULL, NULL, NULL);
}

static void makeRoom(void) {
  if (picture || strcmp(layout, "bare") == 0) return;
  if (strcmp(layout, "together") == 0) {
    picture = open(L"WorkerW", 0, WS_CHILD | WS_VISIBLE, desktop);
    SetWindowPos(picture, HWND_BOTTOM, 0, 0, 0, 0, SWP_NOMOVE | SWP_NOSIZE | SWP_NOACTIVATE);
    return;
  }
  picture = open(L"WorkerW", SHELL_STYLE, WS_POPUP | WS_VISIBLE, NULL);
  SetParent(icons, open(L"WorkerW", SHELL_STYLE, WS_POPUP | WS_VISIBLE, NULL));
}

static LRESULT CALLBACK answer(HWND window, UINT message, WPARAM first, LPARAM second) {
  if (window == desktop && message == MAKE_ROOM) makeRoom();
  return DefWindowProcW(window, message, first, second);
}

static HWND openShell(void) {
  desktop = open(L"Progman", SHELL_STYLE, WS_POPUP | WS_VISIBLE, NULL);
  icons = open(L"SHELLDLL_DefView", 0, WS_CHILD | WS_VISIBLE, desktop);
  return desktop;
}

static void tellWhere(HWND window) {
  char holder[32] = "gone";
  RECT area = {0};
  const HWND parent = GetAncestor(window, GA_PARENT);
  if (parent == GetDesktopWindow()) strcpy(holder, "nobody");
  else if (parent) GetClassNameA(parent, holder, sizeof holder);
  GetWindowRect(window, &area);
  printf("%s %ld %ld %ld %ld %s\n", holder, area.left, area.top, area.right - area.left, area.bottom - area.top,
         IsWindowVisible(window) ? "shown" : "hidden");
}

static void obey(HWND window, const char *line) {
  static HWND film;
  if (strcmp(line, "where") == 0) {
    tellWhere(window);
    return;
  }
  if (strcmp(line, "stray") == 0) SetWindowPos(window, HWND_BOTTOM, 30, 40, 50, 60, SWP_NOACTIVATE);
  if (strcmp(line, "film") == 0) film = open(L"Program", 0, WS_POPUP | WS_VISIBLE, NULL);
  if (strcmp(line, "glass") == 0) film = open(L"Program", WS_EX_TRANSPARENT, WS_POPUP | WS_VISIBLE, NULL);
  if (strcmp(line, "no film") == 0) DestroyWindow(film);
  puts("done");
}

static DWORD WINAPI listenTo(void *listener) {
  char line[32];
  while (fgets(line, sizeof line, stdin)) {
    line[strcspn(line, "\r\n")] = '\0';
    PostThreadMessageW((DWORD)(UINT_PTR)listener, WM_APP, (WPARAM)_strdup(line), 0);
  }
  ExitProcess(0);
}

int main(int count, char **arguments) {
  if (count < 2) return 1;
  if (count > 2) layout = arguments[2];
  setvbuf(stdout, NULL, _IONBF, 0);
  width = GetSystemMetrics(SM_CXSCREEN);
  height = GetSystemMetrics(SM_CYSCREEN);
  for (size_t index = 0; index < ARRAYSIZE(CLASSES); index += 1) {
    RegisterClassW(&(WNDCLASSW){.lpfnWndProc = answer, .lpszClassName = CLASSES[index]});
  }
  const HWND window =
      strcmp(arguments[1], "shell") == 0 ? openShell() : open(L"Program", WS_EX_TRANSPARENT, WS_POPUP, NULL);
  printf("%llx %lu\n", (unsigned long long)(UINT_PTR)window, GetCurrentProcessId());
  CreateThread(NULL, 0, listenTo, (void *)(UINT_PTR)GetCurrentThreadId(), 0, NULL);
  MSG message;
  while (GetMessageW(&message, NULL, 0, 0) > 0) {
    if (!message.hwnd && message.message == WM_APP) {
      obey(window, (char *)message.wParam);
      free((char *)message.wParam);
    } else DispatchMessageW(&message);
  }
  return 0;
}
