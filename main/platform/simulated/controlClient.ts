/*
 * Calls an action of a desktop that runs in another process: its name goes into the path, its
 * arguments into a JSON array, and the JSON answer becomes the returned result or a thrown error.
 */
import { requestPlainly } from '../plainRequest';
import type { ControlActions } from './host/control';
import { HOST_NAME } from './host/guard';

/** Drives a running desktop from another process: `await control('setAppearance', { dark: true })`. */
export type DesktopControl = <Name extends keyof ControlActions>(
  action: Name,
  ...args: Parameters<ControlActions[Name]>
) => Promise<ReturnType<ControlActions[Name]>>;

export function controlDesktop(port: number, secret: string): DesktopControl {
  return async (action, ...args) => {
    const answer = await requestPlainly({
      address: `http://127.0.0.1:${port}/control/${action}`,
      method: 'POST',
      headers: { host: `${HOST_NAME}:${port}`, authorization: `Bearer ${secret}` },
      body: JSON.stringify(args),
    });
    // Joined before decoding, since a character may be cut between two chunks.
    const chunks: Uint8Array[] = [];
    for await (const chunk of answer.body) chunks.push(chunk);
    const { result, error } = JSON.parse(Buffer.concat(chunks).toString('utf8'));
    // An empty error text still counts as a failure.
    if (error !== undefined) throw new Error(error);
    return result;
  };
}
