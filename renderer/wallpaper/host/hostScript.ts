import { openPageDoor } from '../../app/sandbox/host/openPageDoor';
import { pacePage } from '../../app/sandbox/host/pacePage';
import { createBackgroundHost } from './backgroundHost';
import { CHANNEL, type HoldRequest, type HostReport, type StartRequest } from './protocol';

const tellPage = openPageDoor<StartRequest | HoldRequest>(CHANNEL, (request) => {
  if (request.type === 'start') void host.start(request);
  else if (request.type === 'hold') pump.hold(request.held);
});
const report = (message: HostReport) => tellPage(message);
const pump = pacePage((error) => host.fail(error));
const root = document.getElementById('root');
if (!root) throw new Error('The host document has no root');
const host = createBackgroundHost({ root, pump, report });

report({ type: 'host-ready' });
