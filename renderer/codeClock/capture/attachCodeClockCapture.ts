import { openPluginDoor, type PluginMessage } from '../../app/sandbox/pluginDoor';

const CHANNEL = 'code-clock-capture';
const TIME_LIMIT_MS = 15_000;

/** Resolves with a PNG picture of the clock at the given size in pixels. */
export type CaptureClock = (width: number, height: number) => Promise<Blob>;

export interface CodeClockCapture {
  /** Runs inside the host document and answers the requests. Pages whose content policy lacks its hash block it. */
  readonly script: string;
  /** Receives null when the clock goes away. */
  readonly onAvailable: (capture: CaptureClock | null) => void;
}

interface PendingCapture {
  readonly resolve: (picture: Blob) => void;
  readonly reject: (error: Error) => void;
  readonly timer: number;
}

const isPicture = (value: unknown): value is Blob =>
  value instanceof Blob && value.type === 'image/png' && value.size > 0;

/** Offers pictures of the plugin that `frame` plays; returns what withdraws the offer. */
export function attachCodeClockCapture(frame: HTMLIFrameElement, { onAvailable }: CodeClockCapture): () => void {
  const pending = new Map<unknown, PendingCapture>();
  let lastId = 0;
  let isDetached = false;

  function take(id: unknown): PendingCapture | undefined {
    const request = pending.get(id);
    pending.delete(id);
    window.clearTimeout(request?.timer);
    return request;
  }

  function receive({ id, blob }: PluginMessage): void {
    const request = take(id);
    if (isPicture(blob)) request?.resolve(blob);
    else request?.reject(new Error('预览截图失败，请重试或上传本地图片'));
  }

  const capture: CaptureClock = (width, height) =>
    new Promise((resolve, reject) => {
      if (isDetached) {
        reject(new Error('预览已关闭，请重新加载时钟'));
        return;
      }
      lastId += 1;
      const id = lastId;
      const expire = () => take(id)?.reject(new Error('预览截图超时，请重试或上传本地图片'));
      pending.set(id, { resolve, reject, timer: window.setTimeout(expire, TIME_LIMIT_MS) });
      frame.contentWindow?.postMessage({ channel: CHANNEL, id, width, height }, '*');
    });

  const closeDoor = openPluginDoor({ frame, channel: CHANNEL, receive });
  onAvailable(capture);

  return () => {
    if (isDetached) return;
    isDetached = true;
    onAvailable(null);
    closeDoor();
    for (const id of [...pending.keys()]) take(id)?.reject(new Error('预览已更新，请重试截图'));
  };
}
