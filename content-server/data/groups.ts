import type { Wording } from './world';

export type GroupDim = 'holiday' | 'taste' | 'scene' | 'hobby';
export type Market = 'na' | 'jp' | 'eu' | 'kr' | 'hk' | 'latam';
export type Season = 'spring' | 'summer' | 'autumn' | 'winter';

/** Worlds that somebody put together by hand. Ids stay above those of the series. */
export interface GroupSeed {
  readonly id: number;
  readonly key: string;
  readonly name: Wording;
  readonly tagline: Wording;
  readonly body?: Wording;
  readonly dim?: GroupDim;
  readonly color: string;
  readonly worldIds: readonly number[];
}

/** The chapter that changes with the time of year. */
export const seasonChapters: Readonly<Record<Season, GroupSeed>> = {
  spring: {
    id: 1001,
    key: 'blossom-traffic',
    name: { en: 'Blossom Traffic', 'zh-Hans': '花开得有点堵', 'zh-Hant': '花開得有點塞' },
    tagline: {
      en: 'Everything opens <em>at once</em>.',
      'zh-Hans': '说好了似的，<em>一起开</em>。',
      'zh-Hant': '像是說好了，<em>一起開</em>。',
    },
    body: { en: 'Mind the bees, they have right of way.', 'zh-Hans': '给蜜蜂让个路。', 'zh-Hant': '請讓蜜蜂先過。' },
    dim: 'holiday',
    color: '#e98fa8',
    worldIds: [128, 187, 120, 175, 182, 213, 225, 201],
  },
  summer: {
    id: 1002,
    key: 'long-august',
    name: { en: 'One Long August', 'zh-Hans': '八月过不完', 'zh-Hant': '八月過不完' },
    tagline: {
      en: 'Sand in the <em>minute hand</em>.',
      'zh-Hans': '<em>分针里</em>进了沙子。',
      'zh-Hant': '<em>分針裡</em>跑進了沙子。',
    },
    body: {
      en: 'Nobody is at their desk. Yours may as well be a beach.',
      'zh-Hans': '反正没人在工位上，不如把桌面当沙滩。',
      'zh-Hant': '反正沒人在座位上，不如把桌面當沙灘。',
    },
    dim: 'holiday',
    color: '#f2b632',
    worldIds: [189, 137, 226, 158, 165, 221, 203, 181],
  },
  autumn: {
    id: 1003,
    key: 'second-helping',
    name: { en: 'Moon, Second Helping', 'zh-Hans': '月亮，再来一块', 'zh-Hant': '月亮，再來一塊' },
    tagline: {
      en: 'The evenings come <em>early</em> and bring cake.',
      'zh-Hans': '天黑得<em>早</em>，还带了月饼。',
      'zh-Hant': '天黑得<em>早</em>，還帶了月餅。',
    },
    body: { en: 'Leaves down, lamps up.', 'zh-Hans': '叶子落了，灯亮了。', 'zh-Hant': '葉子落了，燈亮了。' },
    dim: 'holiday',
    color: '#c8642b',
    worldIds: [146, 183, 170, 154, 159, 207, 152, 141],
  },
  winter: {
    id: 1004,
    key: 'someone-at-the-door',
    name: { en: 'Someone at the Door', 'zh-Hans': '有人要来了', 'zh-Hant': '有人要來了' },
    tagline: {
      en: 'Wipe your boots. <em>There’s soup.</em>',
      'zh-Hans': '先跺跺脚，<em>锅里有汤</em>。',
      'zh-Hant': '先把靴子踩乾淨，<em>鍋裡有湯</em>。',
    },
    body: {
      en: 'Icing, lit windows and one reindeer running late.',
      'zh-Hans': '糖霜、亮着的窗，还有一只迟到的驯鹿。',
      'zh-Hant': '糖霜、亮著的窗，還有一隻遲到的馴鹿。',
    },
    dim: 'holiday',
    color: '#b3322e',
    worldIds: [168, 138, 122, 103, 223, 218, 191],
  },
};

/** The chapter that changes with the country. */
export const tasteChapters: Readonly<Record<Market, GroupSeed>> = {
  na: {
    id: 1011,
    key: 'open-late',
    name: { en: 'Open Late', 'zh-Hans': '开到很晚', 'zh-Hant': '開到很晚' },
    tagline: {
      en: 'The coffee is old. The light is <em>pink</em>.',
      'zh-Hans': '咖啡不新鲜，灯是<em>粉色</em>的。',
      'zh-Hant': '咖啡不新鮮，燈是<em>粉紅色</em>的。',
    },
    body: {
      en: 'Pie, motels and a whale that washes cars.',
      'zh-Hans': '派、汽车旅馆，和一头洗车的鲸鱼。',
      'zh-Hant': '派、汽車旅館，還有一頭洗車的鯨魚。',
    },
    dim: 'taste',
    color: '#ff5b7a',
    worldIds: [101, 214, 149, 197, 166, 140, 107],
  },
  jp: {
    id: 1012,
    key: 'steam-and-coins',
    name: { en: 'Steam and Small Coins', 'zh-Hans': '热气和零钱', 'zh-Hant': '熱氣和零錢' },
    tagline: {
      en: 'The machine on the corner <em>worries</em> about you.',
      'zh-Hans': '街角那台机器，有点<em>担心</em>你。',
      'zh-Hant': '街角那台機器，有點<em>擔心</em>你。',
    },
    body: {
      en: 'Broth first, last tram after.',
      'zh-Hans': '先喝口汤，再赶末班电车。',
      'zh-Hant': '先喝口湯，再趕末班電車。',
    },
    dim: 'taste',
    color: '#d9483b',
    worldIds: [178, 163, 128, 209, 112, 117, 187],
  },
  eu: {
    id: 1013,
    key: 'bread-and-timetables',
    name: { en: 'Bread and Timetables', 'zh-Hans': '面包和时刻表', 'zh-Hant': '麵包和時刻表' },
    tagline: {
      en: 'The train is late. The bakery <em>isn’t</em>.',
      'zh-Hans': '火车晚点，面包店<em>不会</em>。',
      'zh-Hant': '火車誤點，麵包店<em>不會</em>。',
    },
    body: {
      en: 'Platform two, then a croissant.',
      'zh-Hans': '先到二站台，再来个可颂。',
      'zh-Hant': '先到第二月台，再來個可頌。',
    },
    dim: 'taste',
    color: '#3d7ea6',
    worldIds: [200, 119, 190, 227, 192, 193, 125],
  },
  kr: {
    id: 1014,
    key: 'after-work-street',
    name: { en: 'The Street After Work', 'zh-Hans': '下班后的那条街', 'zh-Hant': '下班後的那條街' },
    tagline: {
      en: 'One more stop. <em>One.</em>',
      'zh-Hans': '再坐一站，<em>就一站</em>。',
      'zh-Hant': '再坐一站，<em>就一站</em>。',
    },
    body: {
      en: 'Neon, noodles, and the office going dark behind you.',
      'zh-Hans': '霓虹、热面，身后的写字楼一盏盏熄了灯。',
      'zh-Hant': '霓虹、熱湯麵，身後的辦公大樓一盞盞熄了燈。',
    },
    dim: 'taste',
    color: '#7a4fd0',
    worldIds: [133, 117, 169, 163, 143, 195, 204],
  },
  hk: {
    id: 1015,
    key: 'ferries-and-late-tea',
    name: { en: 'Ferries and Late Tea', 'zh-Hans': '渡轮与夜茶', 'zh-Hant': '渡輪與夜茶' },
    tagline: {
      en: 'The harbor keeps its <em>lamps on</em>.',
      'zh-Hans': '海港的灯，<em>还没关</em>。',
      'zh-Hant': '海港的燈，<em>還沒關</em>。',
    },
    body: {
      en: 'Carp, crab and a ferry that smokes.',
      'zh-Hans': '锦鲤、螃蟹，和一班爱冒烟的渡轮。',
      'zh-Hant': '錦鯉、螃蟹，還有一艘愛冒煙的渡輪。',
    },
    dim: 'taste',
    color: '#1f8a80',
    worldIds: [108, 112, 146, 117, 224, 129, 121],
  },
  latam: {
    id: 1016,
    key: 'siesta-then-music',
    name: { en: 'Siesta, Then Music', 'zh-Hans': '先午睡，再跳舞', 'zh-Hant': '先午睡，再跳舞' },
    tagline: {
      en: 'The cactus would like <em>a hug</em>.',
      'zh-Hans': '仙人掌想要<em>抱抱</em>。',
      'zh-Hant': '仙人掌想要<em>抱抱</em>。',
    },
    body: {
      en: 'Lemon, lava and a radio that never sulks.',
      'zh-Hans': '柠檬、火山，和一台从不闹情绪的收音机。',
      'zh-Hant': '檸檬、火山，還有一台從不鬧脾氣的收音機。',
    },
    dim: 'taste',
    color: '#f07b2e',
    worldIds: [201, 166, 212, 181, 210, 165, 157],
  },
};

export const otherChapters: readonly GroupSeed[] = [
  {
    id: 1021,
    key: 'good-excuse',
    name: { en: 'Rain, Good Excuse', 'zh-Hans': '下雨，正好', 'zh-Hant': '下雨，剛好' },
    tagline: {
      en: 'You were <em>going</em> to go out.',
      'zh-Hans': '本来<em>是要</em>出门的。',
      'zh-Hant': '本來<em>是要</em>出門的。',
    },
    body: {
      en: 'A warm window, a borrowed cat, side B.',
      'zh-Hans': '一扇暖窗，一只借来的猫，一盘 B 面。',
      'zh-Hant': '一扇暖暖的窗，一隻借來的貓，一捲 B 面。',
    },
    dim: 'scene',
    color: '#4a6a9c',
    worldIds: [104, 215, 144, 204, 135, 177, 111, 127],
  },
  {
    id: 1022,
    key: 'things-with-fins',
    name: { en: 'Things With Fins', 'zh-Hans': '凡是有鳍的', 'zh-Hant': '有鰭的都算' },
    tagline: {
      en: 'None of them <em>can hold</em> a watch.',
      'zh-Hans': '没有一条<em>拿得住</em>表。',
      'zh-Hant': '沒有一條<em>拿得住</em>錶。',
    },
    body: { en: 'They tell the time anyway.', 'zh-Hans': '照样报时。', 'zh-Hant': '還是照樣報時。' },
    dim: 'hobby',
    color: '#2f8fb5',
    worldIds: [106, 112, 162, 184, 134, 160, 150],
  },
  {
    id: 1023,
    key: 'insert-coin',
    name: { en: 'Insert Coin', 'zh-Hans': '请投币', 'zh-Hant': '請投幣' },
    tagline: {
      en: 'Nine levels. <em>Nobody</em> loses.',
      'zh-Hans': '一共九关，<em>谁也不会</em>输。',
      'zh-Hant': '一共九關，<em>誰都不會</em>輸。',
    },
    body: { en: 'Big pixels, small stakes.', 'zh-Hans': '像素很大，输赢很小。', 'zh-Hant': '像素很大，輸贏很小。' },
    dim: 'hobby',
    color: '#5a46c8',
    worldIds: [108, 136, 163, 123, 178, 195, 209, 222, 150],
  },
];

/** One for each day of the week, Sunday first. */
export const moods: readonly GroupSeed[] = [
  {
    id: 1101,
    key: 'soft-landing',
    name: { en: 'Soft Landing', 'zh-Hans': '软着陆', 'zh-Hant': '軟著陸' },
    tagline: {
      en: 'Sunday, gently, until it stops.',
      'zh-Hans': '星期天，轻轻地，停稳为止。',
      'zh-Hant': '星期天，輕輕地，停穩為止。',
    },
    color: '#a58bd0',
    worldIds: [202, 144, 114, 177, 152, 172],
  },
  {
    id: 1102,
    key: 'in-no-hurry',
    name: { en: 'In No Hurry', 'zh-Hans': '不着急', 'zh-Hant': '不急' },
    tagline: {
      en: 'The turtle left first. You have time.',
      'zh-Hans': '海龟先走了，你还来得及。',
      'zh-Hant': '海龜先出發了，你還來得及。',
    },
    color: '#7fa650',
    worldIds: [203, 102, 148, 127, 114, 219],
  },
  {
    id: 1103,
    key: 'quietly-determined',
    name: { en: 'Quietly Determined', 'zh-Hans': '闷声干活', 'zh-Hant': '悶聲做事' },
    tagline: {
      en: 'One ant. One melon. No meeting.',
      'zh-Hans': '一只蚂蚁，一个瓜，不用开会。',
      'zh-Hant': '一隻螞蟻，一顆西瓜，不用開會。',
    },
    color: '#3f9d6b',
    worldIds: [189, 136, 115, 175, 118, 124],
  },
  {
    id: 1104,
    key: 'holding-steady',
    name: { en: 'Holding Steady', 'zh-Hans': '稳住', 'zh-Hant': '穩住' },
    tagline: {
      en: 'Halfway through the week and still upright.',
      'zh-Hans': '一周过半，还站着呢。',
      'zh-Hant': '一週過了一半，還站著。',
    },
    color: '#4fa3c7',
    worldIds: [156, 212, 194, 122, 186, 229],
  },
  {
    id: 1105,
    key: 'slightly-dramatic',
    name: { en: 'Slightly Dramatic', 'zh-Hans': '有点戏', 'zh-Hant': '戲有點多' },
    tagline: {
      en: 'Enter from the left. Pause. Longer.',
      'zh-Hans': '从左边上。停一下。再久一点。',
      'zh-Hant': '從左邊上場。停一下。再久一點。',
    },
    color: '#c23a4b',
    worldIds: [125, 106, 179, 139, 198, 154],
  },
  {
    id: 1106,
    key: 'out-past-ten',
    name: { en: 'Out Past Ten', 'zh-Hans': '十点还没回', 'zh-Hant': '十點還沒回家' },
    tagline: {
      en: 'Friday has signs for everything.',
      'zh-Hans': '星期五，到处都是招牌。',
      'zh-Hant': '星期五，到處都是招牌。',
    },
    color: '#ff4f8b',
    worldIds: [133, 101, 181, 117, 149, 214],
  },
  {
    id: 1107,
    key: 'nothing-planned',
    name: { en: 'Nothing Planned', 'zh-Hans': '没有安排', 'zh-Hant': '沒有安排' },
    tagline: { en: 'The heron is doing it well.', 'zh-Hans': '白鹭就做得很好。', 'zh-Hant': '白鷺就做得很好。' },
    color: '#8a9a8f',
    worldIds: [148, 167, 160, 109, 158, 211],
  },
];

export const picksGroup: Omit<GroupSeed, 'worldIds'> = {
  id: 1201,
  key: 'global-picks',
  name: { en: 'The Best-Made Ones', 'zh-Hans': '做得最好的几个', 'zh-Hant': '做得最好的幾個' },
  tagline: {
    en: 'The same row on <em>every</em> desk, all week.',
    'zh-Hans': '这一周，<em>全世界</em>同一排。',
    'zh-Hant': '這一週，<em>全世界</em>同一排。',
  },
  body: { en: 'Changed on Mondays, by hand.', 'zh-Hans': '每周一，手工更换。', 'zh-Hant': '每週一，手工更換。' },
  color: '#1f2fa8',
};

/** The worlds that stand in front: the week's picks move along this row, and the stage floats them. */
export const frontRow: readonly number[] = [
  107, 104, 102, 101, 111, 108, 110, 116, 231, 233, 234, 232, 103, 126, 106, 140, 112, 133, 189, 184, 124, 162, 208,
  145, 179, 146, 178, 175, 181, 188, 125, 207, 136, 183, 168, 138, 141, 197, 204, 212, 198, 121, 157, 220, 223,
];
