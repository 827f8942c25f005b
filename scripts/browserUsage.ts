import { readFileSync } from 'node:fs';
import type { Browser } from 'playwright-core';

export interface BrowserUsage {
  /** Processor time of all its processes so far. */
  readonly cpuMs: number;
  readonly megabytes: number;
}

/** Memory of a process with its share of what it has in common with others; only Linux tells. */
function megabytesOf(pid: number): number {
  try {
    const [, kilobytes] = /^Pss:\s+(\d+)/m.exec(readFileSync(`/proc/${pid}/smaps_rollup`, 'utf8')) ?? [];
    return Number(kilobytes) / 1024;
  } catch {
    return Number.NaN;
  }
}

export async function readUsage(browser: Browser): Promise<BrowserUsage> {
  const session = await browser.newBrowserCDPSession();
  const { processInfo } = await session.send('SystemInfo.getProcessInfo');
  await session.detach();
  return {
    cpuMs: processInfo.reduce((sum, { cpuTime }) => sum + cpuTime * 1000, 0),
    megabytes: processInfo.reduce((sum, { id }) => sum + megabytesOf(id), 0),
  };
}
