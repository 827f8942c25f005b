import { join } from 'node:path';
import { membersOf } from '../../shared/membersOf';
import { readIfThere } from '../core/readIfThere';
import { platform } from '../platform/platform';
import { saveQuietly } from './stateFile';

/** Where the installation came from. */
export interface InstallChannel {
  readonly channel: string;
  readonly channel_code?: string;
  readonly campaign?: string;
}

const NAME = /^[a-z0-9][a-z0-9_-]{0,31}$/;
const isName = (value: unknown): value is string => typeof value === 'string' && NAME.test(value);

function readChannel(record: unknown): InstallChannel | null {
  const { channel, code, campaign } = membersOf(record);
  if (!isName(channel)) return null;
  return { channel, ...(isName(code) && { channel_code: code }), ...(isName(campaign) && { campaign }) };
}

/** Null without a file, or with a spoilt one; undefined while another program holds it. */
function readJson(file: string): unknown {
  let text: string;
  try {
    text = readIfThere(file);
  } catch {
    return;
  }
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** What the first run has noted; a later update from elsewhere changes nothing. */
export function loadInstallChannel(folder: string): InstallChannel {
  const file = join(folder, 'analytics-install-channel.json');
  const record = readJson(file);
  const noted = readChannel(record);
  if (noted) return noted;

  const { distributionChannel } = membersOf(readJson(join(platform().folders.mainCode, '..', 'package.json')));
  const channel = readChannel(distributionChannel) ?? { channel: 'website' };
  const { channel_code: code, campaign } = channel;
  // What can't be read now must not be written over.
  if (record !== undefined) saveQuietly(file, JSON.stringify({ channel: channel.channel, code, campaign }));
  return channel;
}
