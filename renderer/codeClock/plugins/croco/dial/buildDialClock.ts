/*
 * Builds a complete clock plugin from a world, an animation, a style and image sources, so that
 * one dial differs from another only in data. The controls and the custom menu are shared by all
 * dials built here. Drawing starts only when the host calls mount, which hands everything on to
 * mountDial.
 */
import type { ClockPlugin, ControlDefinition } from '../../../format';
import { createCustomMenu } from '../../shared/customMenu';
import { modeControl, secondHandControl } from '../../shared/timeControls';
import type { DialStyle } from './DialStyle';
import { type DialAnimation, type DialWorld, EDGE } from './DialWorld';
import { customDefaults } from './mergeCustomParams';
import { mountDial } from './mountDial';

const controls: Readonly<Record<string, ControlDefinition>> = {
  mode: modeControl,
  secondHandMovement: secondHandControl,
  previewHour: { type: 'slider', label: '预览小时', min: 0, max: 23, step: 1 },
  previewMinute: { type: 'slider', label: '预览分钟', min: 0, max: 59, step: 1 },
  previewSecond: { type: 'slider', label: '预览秒数', min: 0, max: 59, step: 1 },
};

/**
 * The slider has the same limits, 0.5 and 1.5, that dialSettings enforces on values from
 * elsewhere.
 */
const customMenu = createCustomMenu({
  motionSpeed: { type: 'slider', label: '装饰运动速度', min: 0.5, max: 1.5, step: 0.1 },
  showSecondHand: { type: 'toggle', label: '显示秒针' },
});

/** Describes the face to hosts that put its layers together themselves; lengths are shares of the square. */
function widgetPackOf({ cx, cy, r }: DialWorld, { background, motion }: NonNullable<DialAnimation['widget']>) {
  // The second hand's tip is drawn at 83 hundredths of the radius, so this factor must follow
  // drawSecondHand. The extra 0.03 leaves a margin around the tip. With r = 400 the hand is 332
  // and the reach 344, which gives a side of 0.688 and a radius of 332 / 688, about 0.483 of that
  // side.
  const hand = 0.83 * r;
  const reach = hand + 0.03 * r;
  return {
    version: 1,
    kind: 'analog',
    pivot: [cx / EDGE, cy / EDGE],
    background,
    second: { side: (2 * reach) / EDGE, radius: hand / (2 * reach) },
    ...(motion && { motion: { fps: 12, duration: 1 } }),
  } as const;
}

/** An analog clock from a picture, a dial drawn on it and something that moves between the two. */
export function buildDialClock(
  world: DialWorld,
  animation: DialAnimation,
  style: DialStyle,
  picture: string,
  images: Readonly<Record<string, string>> = {},
): ClockPlugin {
  // Without animation.widget the spread adds nothing, and the plugin has no widgetPack key at all.
  return {
    apiVersion: 1,
    animation: {
      id: world.id,
      name: world.name,
      category: 'custom',
      defaultParams: {
        mode: 'live',
        secondHandMovement: 'digital',
        previewHour: 10,
        previewMinute: 8,
        previewSecond: 30,
        customParams: customDefaults,
      },
      controls,
      customMenu,
      ...(animation.widget && { widgetPack: widgetPackOf(world, animation.widget) }),
      // body comes last so that an entry of that name in images can't replace the picture.
      mount: (root, values) => mountDial({ world, animation, style }, { ...images, body: picture }, root, values),
    },
  };
}
