/**
 * What the web engine is started with, on the real runtime as in the browser that shows the simulated desktop. A
 * sandboxed script that loops forever holds up all others in its process, even after its frame has gone: each has its
 * own. And none can take the keyboard by itself.
 */
export const ENGINE_FEATURES = 'IsolateSandboxedIframes:grouping/per-document,BlockingFocusWithoutUserActivation';
