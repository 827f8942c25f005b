/**
 * Runs in the scripting host of macOS. Prints the bounds of the ordinary windows on the screen, a line whenever they
 * have changed. It ends after half an hour, so that nothing it holds can pile up.
 */
export const macFullscreenScript = `
ObjC.import('Foundation');
ObjC.import('CoreGraphics');
ObjC.import('stdlib');

const output = $.NSFileHandle.fileHandleWithStandardOutput;
const options = $.kCGWindowListOptionOnScreenOnly | $.kCGWindowListExcludeDesktopElements;
let printed = null;

for (let pass = 0; pass < 1200; pass += 1) {
  const windows = ObjC.deepUnwrap(ObjC.castRefToObject($.CGWindowListCopyWindowInfo(options, $.kCGNullWindowID)));
  const list = windows
    .filter((window) => window.kCGWindowLayer === 0)
    .map(({ kCGWindowBounds: { X, Y, Width, Height } }) => [X, Y, Width, Height])
    .sort((one, other) => one.map((side, index) => side - other[index]).find((difference) => difference !== 0) || 0);
  const line = JSON.stringify(list);
  if (line !== printed) output.writeData($(line + '\\n').dataUsingEncoding($.NSUTF8StringEncoding));
  printed = line;
  $.NSThread.sleepForTimeInterval(1.5);
}
// Left to itself, the host would print the script's last value.
$.exit(0);
`;
