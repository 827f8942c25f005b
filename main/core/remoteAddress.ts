import { BlockList, isIP } from 'node:net';
import { buildSettings } from './buildSettings';
import { RefusedDownload } from './refusedDownload';

const PRIVATE_NETWORKS: readonly (readonly [address: string, prefix: number, family: 'ipv4' | 'ipv6'])[] = [
  ['0.0.0.0', 8, 'ipv4'],
  ['10.0.0.0', 8, 'ipv4'],
  ['100.64.0.0', 10, 'ipv4'],
  ['127.0.0.0', 8, 'ipv4'],
  ['169.254.0.0', 16, 'ipv4'],
  ['172.16.0.0', 12, 'ipv4'],
  ['192.168.0.0', 16, 'ipv4'],
  ['::', 127, 'ipv6'],
  ['fc00::', 7, 'ipv6'],
  ['fe80::', 10, 'ipv6'],
];

/** Also knows an IPv4 address that is written as an IPv6 one. */
const privateAddresses = new BlockList();
for (const network of PRIVATE_NETWORKS) privateAddresses.addSubnet(...network);

/** True for hosts that only this machine or its network can reach. */
export function isPrivateHost(host: string): boolean {
  const name = host
    .toLowerCase()
    .replace(/^\[(.*)\]$/, '$1')
    .replace(/\.$/, '');
  const version = isIP(name);
  if (version !== 0) return privateAddresses.check(name, version === 4 ? 'ipv4' : 'ipv6');
  return name === 'localhost' || name.endsWith('.localhost');
}

const hostOf = (address: string): string | null => (URL.canParse(address) ? new URL(address).host : null);

const isOwnServer = ({ host }: URL): boolean =>
  [buildSettings.API_BASE_URL, buildSettings.FILES_PUBLIC_URL, buildSettings.OBJECT_STORAGE_URL]
    .map(hostOf)
    .includes(host);

/** Throws for addresses that must not be downloaded from; `isGuarded` keeps private networks out. */
export function assertRemoteUrlAllowed(address: string, isGuarded: boolean): URL {
  const url = URL.canParse(address) ? new URL(address) : null;
  if (url?.protocol !== 'http:' && url?.protocol !== 'https:') throw new RefusedDownload('下载链接无效');
  if (isGuarded && !isOwnServer(url) && isPrivateHost(url.hostname)) {
    throw new RefusedDownload('不允许访问本地或内网地址');
  }
  return url;
}
