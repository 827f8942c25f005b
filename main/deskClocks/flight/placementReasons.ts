/*
 * Gives each reason for the end of a placement its text for the log, and decides which reasons a
 * page may name. The type demands a text for every `PlacementReason`, so the keys of the table
 * also serve as the list against which `readSkip` checks a code at run time. A new reason needs
 * its entry here before it compiles.
 */
import type { PlacementReason, PlacementSkip } from '../../../shared/channels';
import { errorDetail } from '../../../shared/errorDetail';
import { membersOf } from '../../../shared/membersOf';

/** How a placement can end, as the log says it. */
export const reasonText: Readonly<Record<PlacementReason, string>> = {
  played: '过场已播放',
  unsupported_platform: '当前系统不支持桌面过场',
  fullscreen: '全屏打开',
  reduced_motion: '已开启减弱动态效果',
  source_unregistered: '页面未注册源时钟',
  route_inactive: '详情或揭晓页未激活',
  source_covered: '源页面被浮层盖住',
  source_missing: '找不到源时钟节点',
  source_invisible: '源时钟不可见',
  source_offscreen: '源时钟在视口外',
  frame_unavailable: '媒体还没有可用帧',
  media_missing: '没有录屏或海报',
  source_error: '读取源时钟时出错',
  source_not_sent: '请求未附带源时钟',
  world_mismatch: '源时钟与请求的世界不符',
  owner_missing: '主窗口不存在',
  owner_destroyed: '主窗口已关闭',
  sender_mismatch: '请求来自其他窗口',
  placement_busy: '已有桌面过场在进行',
  owner_hidden: '主窗口已隐藏',
  owner_minimized: '主窗口已最小化',
  flight_create_failed: '飞行窗口创建失败',
  flight_create_timeout: '飞行窗口创建超时',
  flight_load_failed: '飞行页面加载失败',
  flight_load_timeout: '飞行页面加载超时',
  relay_timeout: '等待飞行接力超时',
  relay_position_changed: '接力期间副本已移位',
  source_watchdog: '源页面等待恢复超时',
  source_left: '已离开源页面',
  local_media_failed: '主窗口副本准备失败',
  flight_media_failed: '飞行窗口媒体准备失败',
  flight_failed: '飞行页面执行失败',
  window_closed: '参与过场的窗口已关闭',
  renderer_gone: '参与过场的渲染进程已退出',
  navigation: '参与过场的页面已跳转',
  clock_shown: '时钟窗口提前显示',
  ipc_failed: '发送过场消息失败',
  session_error: '执行桌面过场时出错',
  duplicate_request: '同一时钟的打开请求已在处理中',
  window_error: '打开时钟窗口时出错',
};

/**
 * Own keys only: with `in`, 'constructor' would pass, as the table inherits it.
 */
const isReason = (code: unknown): code is PlacementReason =>
  typeof code === 'string' && Object.hasOwn(reasonText, code);

/** Why a page says that there is no flight, or no more. That one was played is not its to say. */
export function readSkip(value: unknown): PlacementSkip | undefined {
  const { code, detail } = membersOf(value);
  // A code that isn't accepted spoils the whole answer, and the caller has to find a reason of its
  // own.
  if (!isReason(code) || code === 'played') return undefined;
  // A detail that isn't text is dropped while the code stays: 'source_left' with detail 7 gives
  // just the code.
  return typeof detail === 'string' ? { code, detail: errorDetail(detail) } : { code };
}
