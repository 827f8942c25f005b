import { worldsOf } from './worldsOf';

export const suncatcher = worldsOf({ plugin: 'suncatcher', styles: ['glass'], seriesId: 4 }, [
  {
    id: 119,
    title: ['Rose Window, Small Flat', '小公寓的玫瑰窗', '小套房的玫瑰窗'],
    subtitle: ['All of the light, none of the organ', '有光，没有管风琴', '有光，沒有管風琴'],
    description: [
      'It took two hundred years and a ladder. Yours goes up with one nail.',
      '原版用了两百年和一架梯子，你这扇只要一颗钉子。',
      '原版花了兩百年和一把梯子，你這扇只要一根釘子。',
    ],
    color: '#3f5fd0',
    params: { pane: 'rose' },
  },
  {
    id: 141,
    title: ['Moth, Toward Noon', '飞向正午的蛾', '飛向正午的蛾'],
    subtitle: ['It found a bigger lamp', '它找到了更大的灯', '牠找到了更大的燈'],
    description: [
      'Nineteen panes of amber, leaded by hand, and it still bumps into the glass from inside.',
      '十九片琥珀色，手工镶铅。它还在从里头撞玻璃。',
      '十九片琥珀色，手工鑲鉛。牠還在從裡面撞玻璃。',
    ],
    color: '#d9822b',
    params: { pane: 'moth' },
  },
  {
    id: 162,
    title: ['Fish, Leaded', '镶铅的鱼', '鑲鉛的魚'],
    subtitle: ['Swims in any window', '哪扇窗都能游', '哪扇窗都能游'],
    description: [
      'On a clear morning it throws a second, faster fish across the floor.',
      '天好的早上，它会往地板上甩出另一条更快的鱼。',
      '天氣好的早上，牠會往地板上甩出另一條更快的魚。',
    ],
    color: '#22a0a8',
    params: { pane: 'fish' },
  },
  {
    id: 182,
    title: ['Tulip, Backlit', '逆光郁金香', '逆光的鬱金香'],
    subtitle: ['Opens to the south', '朝南开', '朝南開'],
    description: [
      'Somebody told it about soil. It found the whole thing far-fetched.',
      '有人跟它讲过泥土。它觉得太离谱。',
      '有人跟它講過泥土的事。它覺得太扯了。',
    ],
    color: '#e2485f',
    params: { pane: 'tulip' },
  },
  {
    id: 206,
    title: ['Moon in Eleven Pieces', '十一片的月亮', '十一片的月亮'],
    subtitle: ['The twelfth is out tonight', '第十二片今晚出门了', '第十二片今晚出門了'],
    description: [
      'The glazier looked under every table. It was up there the whole time, being full.',
      '玻璃匠把桌子底下都找遍了。那片一直在天上，圆着呢。',
      '玻璃師傅把桌子底下都找遍了。那片一直在天上，圓圓的。',
    ],
    color: '#7a6fd0',
    params: { pane: 'moon' },
  },
  {
    id: 228,
    title: ['Sail, No Wind Needed', '不用风的帆', '不用風的帆'],
    subtitle: ['Powered by breakfast light', '靠早餐时的光航行', '靠早餐時的光航行'],
    description: [
      'Crosses the kitchen wall between eight and noon, docks behind the fridge.',
      '八点到中午横渡厨房墙面，停靠在冰箱后面。',
      '八點到中午橫越廚房牆面，停靠在冰箱後面。',
    ],
    color: '#2f7fc4',
    clockId: undefined,
    params: { pane: 'sail' },
  },
]);
