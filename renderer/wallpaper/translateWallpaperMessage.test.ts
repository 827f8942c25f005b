import { beforeAll, expect, it } from 'vitest';
import { speakInKeys } from '../app/testing/desktop';
import { wallpaperDisplayLabel } from './scope/wallpaperDisplayLabel';
import { translateWallpaperMessage } from './translateWallpaperMessage';

beforeAll(speakInKeys);

it.each([
  [
    "Error invoking remote method 'desktop-wallpaper-apply': Error: 壁纸参数无效：url 超出限制",
    '壁纸参数无效：url 超出限制',
  ],
  ['动态背景文件校验失败 (0af3)', '动态背景文件校验失败'],
  [
    '无法保留Studio 27的原桌面，请先为它选择一张本地桌面图片',
    '无法保留Studio 27的原桌面，请先为它选择一张本地桌面图片',
  ],
  ['系统壁纸组件操作失败：exit 3', '系统壁纸组件操作失败'],
  ['系统未保留动态锁屏设置：plist', '系统未保留动态锁屏设置'],
  ['资源下载失败 (503)', '请求失败 (503)'],
  ["Error invoking remote method 'x': EACCES: no", 'EACCES: no'],
])('words %s', (text, wording) => {
  expect(translateWallpaperMessage(text)).toBe(wording);
});

it('names displays that the system calls nothing, and leaves the others their names', () => {
  const labels = ['内建显示器', '显示器 12', '显示器 A', 'Studio 27'];
  expect(labels.map(wallpaperDisplayLabel)).toEqual(labels);
});
