/** Height in pixels of the main window's title bar: the page draws it, the native caption buttons fill it. */
export const TITLE_BAR_HEIGHT = 52;
