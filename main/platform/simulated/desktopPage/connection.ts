import { decodeClone, encodeClone } from '../wire/cloneCodec';
import type { FromTab, Question, ToTab } from '../wire/protocol';

export interface Connection {
  tell(message: FromTab): void;
  /** Waits for the answer without letting anything else run. */
  ask(question: Question): unknown;
}

/** The one line between this tab and the desktop's process. */
export function connect(onMessage: (message: ToTab) => void, onOpen: () => void, onLost: () => void): Connection {
  const socket = new WebSocket(`ws://${location.host}/socket`);
  socket.binaryType = 'arraybuffer';
  socket.addEventListener('open', onOpen);
  socket.addEventListener('close', onLost);
  socket.addEventListener('message', ({ data }) => onMessage(decodeClone(new Uint8Array(data)) as ToTab));
  let told = 0;
  return {
    tell(message) {
      if (socket.readyState !== WebSocket.OPEN) return;
      socket.send(encodeClone(message));
      told += 1;
    },
    ask(question) {
      const request = new XMLHttpRequest();
      request.open('POST', '/ask', false);
      // A blocking request gives text only: this reads each byte as one character.
      request.overrideMimeType('text/plain; charset=x-user-defined');
      request.send(encodeClone({ question, after: told }));
      if (request.status !== 200) return undefined;
      return decodeClone(Uint8Array.from(request.responseText, (character) => character.charCodeAt(0) & 0xff));
    },
  };
}
