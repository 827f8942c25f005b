import './deskPlace.css';

desktopBridge?.ipc.sendMessage('desk-place-ready');
