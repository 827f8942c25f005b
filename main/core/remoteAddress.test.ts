/*
 * Checks which addresses a download may use, with guarding on and off, against mocked settings
 * that name two local servers as the application's own.
 */
import { expect, it, vi } from 'vitest';
import { assertRemoteUrlAllowed } from './remoteAddress';

vi.mock('./buildSettings', () => ({
  buildSettings: {
    API_BASE_URL: 'http://127.0.0.1:4010/',
    FILES_PUBLIC_URL: 'https://files.localhost',
    OBJECT_STORAGE_URL: '',
  },
}));

/**
 * Gives the accepted address or the refusal's message, so one comparison covers both outcomes.
 */
const outcomeOf = (address: string, isGuarded: boolean) => {
  try {
    return assertRemoteUrlAllowed(address, isGuarded).href;
  } catch (error) {
    return error instanceof Error && error.message;
  }
};

// The URL parser turns odd spellings into plain addresses first: 2130706433 is 127 × 16777216 + 1,
// so 127.0.0.1. Port 4011 is refused because an own server must match with its port, 4010.
it.each([
  'http://127.0.0.1/',
  'http://127.0.0.1:4011/',
  'http://2130706433/',
  'http://0x7f.1/',
  'http://[::1]/',
  'http://[::]/',
  'http://[::ffff:10.0.0.1]/',
  'http://[::ffff:c0a8:101]/',
  'http://[fd00::1]/',
  'http://[feb0::1]/',
  'http://0.0.0.0/',
  'http://10.1.2.3/',
  'http://100.127.0.1/',
  'http://169.254.0.1/',
  'http://172.31.0.1/',
  'http://192.168.1.1/',
  'http://LOCALHOST/',
  'http://localhost./',
  'https://clock.localhost/',
])('keeps a release away from %s', (address) => {
  expect(outcomeOf(address, true)).toBe('不允许访问本地或内网地址');
  expect(outcomeOf(address, false)).toBe(new URL(address).href);
});

it.each([
  'http://127.0.0.1:4010/api',
  'https://files.localhost/world.zip',
  'https://example.com/',
  'https://10.example.com/',
  'https://localhost.example.com/',
  'http://100.128.0.1/',
  'http://172.32.0.1/',
  'http://[fec0::1]/',
  'http://[::ffff:8.8.8.8]/',
])('lets a release reach %s', (address) => {
  expect(outcomeOf(address, true)).toBe(new URL(address).href);
});

it.each(['', 'world.zip', 'ftp://example.com/', 'file:///etc/passwd', 'javascript:0', 'http://'])(
  'knows no download from "%s"',
  (address) => expect(outcomeOf(address, false)).toBe('下载链接无效'),
);
