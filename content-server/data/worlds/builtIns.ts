import { worldsOf } from './worldsOf';

/** The clocks that the application carries with it stand in the catalogue too. */
export const builtIns = [
  ...worldsOf({ plugin: 'bookOwl', styles: ['paper'], seriesId: 2 }, [
    {
      id: 231,
      title: ['The Owl Is Still Reading', '猫头鹰还在看书', '貓頭鷹還在看書'],
      subtitle: ['One more chapter, she said', '她说，再看一章', '她說，再看一章'],
      description: [
        'She lives in the book she is reading. Her glasses hang out to dry; the moon on the cover keeps the time.',
        '她住在自己正读的那本书里。眼镜晾在外面，封面上的月亮替她看着时间。',
        '她住在自己正在讀的那本書裡。眼鏡晾在外面，封面上的月亮替她看著時間。',
      ],
      color: '#e0602a',
      params: {},
    },
  ]),
  ...worldsOf({ plugin: 'pixelCupCat', styles: ['pixel'], seriesId: 5, digits: true, isPixel: true }, [
    {
      id: 232,
      title: ['It Fell by Itself', '它自己掉的', '它自己掉的'],
      subtitle: ['Sixty nudges say otherwise', '推了六十下，谁信', '推了六十下，誰信'],
      description: [
        'One paw, one mug, one push a second. Somebody has put a cushion below; somebody knows this cat.',
        '一只爪子，一只杯子，每秒推一下。下面垫了个软垫，看来是老熟人了。',
        '一隻爪子，一個杯子，每秒推一下。下面墊了個軟墊，看來是老相識了。',
      ],
      color: '#f29b4b',
      params: {},
    },
  ]),
  ...worldsOf({ plugin: 'claySleigh', styles: ['clay', 'seasonal'], seriesId: 3, digits: true }, [
    {
      id: 233,
      title: ['All Hop on the Hour', '整点一起蹦', '整點一起跳'],
      subtitle: ['Tonight’s driver is a penguin', '今晚开车的是企鹅', '今晚開車的是企鵝'],
      description: [
        'Everybody climbed up on the sign to check the time. The reindeer tugs and tugs; nobody actually leaves.',
        '大家都爬到牌子上看时间。驯鹿拉了又拉，其实谁也没走。',
        '大家都爬到牌子上看時間。馴鹿拉了又拉，其實誰也沒走。',
      ],
      color: '#d5202c',
      params: {},
    },
  ]),
  ...worldsOf({ plugin: 'crocoJazz', styles: ['toy'], seriesId: 3 }, [
    {
      id: 234,
      title: ['Last Set, Slow Blues', '末场，慢蓝调', '末場，慢藍調'],
      subtitle: ['The drummer went home', '鼓手先回家了', '鼓手先回家了'],
      description: [
        'So the record keeps the beat now. He wears the hat indoors and takes no requests.',
        '现在由怀里那张唱片打拍子。他进屋也不摘帽子，点歌一概不接。',
        '現在由懷裡那張唱片打拍子。他進屋也不脫帽子，點歌一律不接。',
      ],
      color: '#e8694f',
      params: {},
    },
  ]),
];
