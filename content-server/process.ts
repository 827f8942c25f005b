import { parseArgs } from 'node:util';
import { fixedPorts, runContentServer } from './main';

/**
 * The content server as a process of its own, bundled to one file:
 * `node content-server.mjs --project <folder> [--fixed-ports] [--unsigned] [--limits] [--json]`.
 * The signature key comes in `APP_HTTP_SIGNATURE_SECRET`: arguments stand in every list of processes.
 */
async function run(): Promise<void> {
  const { values } = parseArgs({
    options: {
      project: { type: 'string', default: process.cwd() },
      'fixed-ports': { type: 'boolean', default: false },
      unsigned: { type: 'boolean', default: false },
      limits: { type: 'boolean', default: false },
      json: { type: 'boolean', default: false },
    },
  });
  const signatureSecret = process.env.APP_HTTP_SIGNATURE_SECRET;
  if (!signatureSecret) throw new Error('The content server needs the key in APP_HTTP_SIGNATURE_SECRET.');
  const { control, close, ...addresses } = await runContentServer({
    projectFolder: values.project,
    signatureSecret,
    allowUnsigned: values.unsigned,
    hasLimits: values.limits,
    ...(values['fixed-ports'] ? fixedPorts : {}),
  });
  if (values.json) console.log(JSON.stringify(addresses));
  for (const signal of ['SIGINT', 'SIGTERM'] as const) process.once(signal, () => void close());
}

run().catch((error: Error) => {
  console.error(error.message);
  process.exitCode = 1;
});
