import { contextBridge, type IpcRendererEvent, ipcRenderer } from 'electron';

globalThis.bridgeConnector = {
  platform: process.platform,
  invoke: (channel, args) => ipcRenderer.invoke(channel, ...args),
  send: (channel, args) => ipcRenderer.send(channel, ...args),
  sendSync: (channel, args) => ipcRenderer.sendSync(channel, ...args),
  on(channel, listener) {
    const receive = (_event: IpcRendererEvent, ...args: unknown[]) => listener(args);
    ipcRenderer.on(channel, receive);
    // Nothing of the runtime's own may be returned: the page gets what its call answers.
    return () => void ipcRenderer.removeListener(channel, receive);
  },
  expose: (name, value) => contextBridge.exposeInMainWorld(name, value),
};
