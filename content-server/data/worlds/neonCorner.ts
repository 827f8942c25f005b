import { worldsOf } from './worldsOf';

export const neonCorner = worldsOf({ plugin: 'neonCorner', styles: ['neon'], seriesId: 1, digits: true }, [
  {
    id: 101,
    title: ['Round the Block, Again', '再遛一圈', '再遛一圈'],
    subtitle: ['Only one of them is looking', '看路的只有狗', '看路的只有狗'],
    description: [
      'Somebody reads his phone and steps on the plug. The lights go out, and come back a minute later.',
      '主人低头看手机，一脚踩中插线板。灯灭了，再亮起来，就是下一分钟。',
      '主人低頭滑手機，一腳踩中延長線。燈滅了，再亮起來，就是下一分鐘。',
    ],
    color: '#ff4f9a',
    params: {},
  },
]);
