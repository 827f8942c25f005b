import { type IpcMainEvent, type IpcMainInvokeEvent, ipcMain } from 'electron';
import type { MessageHub, MessageSender } from '../platform';
import { pageOf } from './pages';

/** Read when the receiver asks: a frame that is gone fails then, and not while the message is on its way. */
function senderOf(event: IpcMainEvent | IpcMainInvokeEvent): MessageSender {
  return {
    page: pageOf(event.sender),
    get isMainFrame() {
      return event.senderFrame !== null && event.senderFrame === event.sender.mainFrame;
    },
    get frameAddress() {
      return event.senderFrame?.url ?? '';
    },
  };
}

export const messages: MessageHub = {
  handle(channel, handler) {
    ipcMain.handle(channel, async (event, ...args) => {
      try {
        return await handler(senderOf(event), ...args);
      } catch (error) {
        // The runtime puts the error's class before its message, and pages know one class only.
        throw new Error(error instanceof Error ? error.message : String(error), { cause: error });
      }
    });
    return () => ipcMain.removeHandler(channel);
  },
  listen(channel, listener) {
    const receive = (event: IpcMainEvent, ...args: unknown[]) => listener(senderOf(event), ...args);
    ipcMain.on(channel, receive);
    return () => ipcMain.removeListener(channel, receive);
  },
  respond(channel, responder) {
    const receive = (event: IpcMainEvent, ...args: unknown[]) => {
      event.returnValue = responder(senderOf(event), ...args);
    };
    ipcMain.on(channel, receive);
    return () => ipcMain.removeListener(channel, receive);
  },
};
