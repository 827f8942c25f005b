/*
 * Holds the words by which worlds can be found, as plain data with no code that runs. Two tables
 * give words for the style and the type of a world, and a list ties words for visible things to
 * the ids of the worlds that show them. The words of all languages stand in one string, separated
 * by spaces, so a search need not know the language of the person typing.
 */
import type { WorldStyle, WorldType } from './world';

/**
 * Shared by the neon style and by the motif of glowing things, so a new word here reaches both.
 * The space at the end of the first piece matters: without it `lumière` and `bagliore` would run
 * together into one word. The same holds for the other strings that are split over two lines.
 */
const GLOW =
  'glowing shining lights 发光 發光 灯光 燈光 光る ひかり 빛 불빛 leuchten leuchtend licht brillo brilho luz lueur lumière ' +
  'bagliore luce cahaya phát sáng เรืองแสง แสง';

/**
 * What people type to find a kind of world, in every language of the interface. A search finds a word by its beginning,
 * so the longer of two forms stands for both.
 */
export const styleWords: Readonly<Record<WorldStyle, string>> = {
  paper: 'papers 纸 纸艺 紙 紙藝 かみ ペーパー 종이 papier papel carta kertas giấy กระดาษ',
  clay:
    'clay 黏土 粘土 ねんど 점토 찰흙 knete ton arcilla plastilina argile argila massinha argilla tanah liat đất sét ' +
    'ดินเหนียว ดินปั้น',
  neon: `neon 霓虹 霓虹灯 霓虹燈 ネオン 네온 néon neón đèn นีออน ${GLOW}`,
  pixel: 'pixels 像素 ピクセル ドット 픽셀 píxeles piksel พิกเซล',
  seasonal:
    'seasonal 节日 節日 时令 時令 季节 季節 きせつ 계절 jahreszeit saison estación estação stagione musim lễ hội ฤดู เทศกาล',
  glass: 'glass 玻璃 ガラス 유리 glas cristal verre vidro vetro kaca thủy tinh แก้ว กระจก',
  ink: 'ink 水墨 墨 すみ 먹 수묵 tusche tinta encre inchiostro mực หมึก',
  toy: 'toys 玩具 おもちゃ 장난감 spielzeug juguetes jouets brinquedos giocattoli mainan đồ chơi ของเล่น',
};

/**
 * The keys are the types used by the program, not words to search for: clocks are filed under
 * `code`. As a `Record` over `WorldType`, the table does not compile if a type has no entry, so a
 * new type needs its words here too.
 */
export const typeWords: Readonly<Record<WorldType, string>> = {
  code: 'clocks 钟 时钟 鐘 時鐘 時計 とけい 시계 uhren reloj relógio horloge orologio jam đồng hồ นาฬิกา',
  calendar:
    'calendars 日历 日曆 カレンダー こよみ 달력 캘린더 kalender calendario calendário calendrier kalender lịch ปฏิทิน',
  decor:
    'decorations 装饰 裝飾 飾り かざり 장식 dekoration decoración décoration decoração decorazione hiasan trang trí ตกแต่ง',
};

/**
 * A motif has no name or key of its own; it is found through its words. Motifs may overlap: 117
 * and 163 are listed under noodles and again under food, and 233 under birds, moon, Christmas and
 * snow.
 */
interface Motif {
  /**
   * Separated by spaces. Since a word is matched from its beginning, `cats` also answers to `cat`,
   * while `cat` alone would miss somebody who types `cats`. Forms that begin differently, such as
   * `猫` and `貓`, need an entry each.
   */
  readonly words: string;
  /**
   * In rising order and without repeats within a motif, which makes it easy to see whether a world
   * is already listed. The compiler checks only that these are numbers, so the lists must be kept
   * in step with the worlds by hand.
   */
  readonly worldIds: readonly number[];
}

/** What can be seen in the worlds, whether their names say so or not. */
export const motifs: readonly Motif[] = [
  {
    words: 'cats kitten 猫 猫咪 貓 貓咪 ネコ ねこ 고양이 katzen gatos gatito chats chaton gatto gatti kucing mèo แมว',
    worldIds: [104, 116, 126, 133, 144, 196, 232],
  },
  {
    words: 'dogs 狗 イヌ 犬 いぬ 개 강아지 hunde perros chiens cachorro cães cane cani anjing chó หมา สุนัข',
    worldIds: [101, 208],
  },
  {
    words:
      'whales 鲸 鲸鱼 鯨 鯨魚 クジラ くじら 고래 wale ballenas baleines baleias balena balene paus cá voi วาฬ ปลาวาฬ',
    worldIds: [106, 134, 197],
  },
  {
    words: 'fishes 鱼 魚 さかな 물고기 fische peces pescado poissons peixes pesce pesci ikan cá ปลา',
    worldIds: [111, 112, 150, 160, 162],
  },
  {
    words: 'birds 鸟 鳥 とり トリ 새 vögel pájaros aves oiseaux pássaros uccelli burung chim นก',
    worldIds: [130, 132, 148, 170, 216, 219, 231, 233],
  },
  {
    words: 'moon 月亮 月球 月 お月さま つき 달 mond luna lua lune bulan mặt trăng พระจันทร์ ดวงจันทร์',
    worldIds: [108, 111, 146, 149, 153, 206, 207, 231, 233],
  },
  {
    words:
      'space stars 太空 宇宙 星星 うちゅう 우주 별 weltraum weltall sterne espacio estrellas espace étoiles espaço estrelas spazio ' +
      'stelle angkasa antariksa bintang vũ trụ ngôi sao อวกาศ ดาว',
    worldIds: [114, 134, 153, 155, 172, 191, 210, 217, 227],
  },
  {
    words:
      'christmas xmas 圣诞 圣诞节 聖誕 聖誕節 耶诞 耶誕 クリスマス 크리스마스 성탄절 weihnachten navidad noël natal natale giáng sinh ' +
      'noel คริสต์มาส',
    worldIds: [103, 122, 138, 168, 218, 223, 233],
  },
  {
    words:
      'snow winter 雪 冬天 冬 ゆき ふゆ 눈 겨울 schnee nieve invierno neige hiver neve inverno salju musim dingin tuyết ' +
      'หิมะ ฤดูหนาว',
    worldIds: [103, 122, 156, 168, 191, 216, 218, 233],
  },
  {
    words: 'rain 雨 下雨 あめ 비 regen lluvia pluie chuva pioggia hujan mưa ฝน',
    worldIds: [135, 215, 229],
  },
  {
    words: GLOW,
    worldIds: [103, 121, 123, 127, 138, 152, 154, 169, 177, 178, 179, 184, 211],
  },
  {
    words: 'sea ocean 海 大海 海洋 うみ 바다 meer mar océano mer océan oceano mare laut biển ทะเล',
    worldIds: [106, 121, 123, 134, 135, 137, 179, 184, 203, 221, 226, 228],
  },
  {
    words: 'flowers 花 花朵 はな 꽃 blumen blüten flores fleurs fiori bunga hoa ดอกไม้',
    worldIds: [120, 128, 175, 182, 187, 202, 213],
  },
  {
    words:
      'noodles ramen 面 面条 麵 麵條 ラーメン 麺 めん 국수 라면 nudeln fideos nouilles macarrão lámen pasta mie mì sợi ' +
      'ก๋วยเตี๋ยว บะหมี่ ราเมน',
    worldIds: [117, 163],
  },
  {
    words: 'food 吃的 美食 食べ物 たべもの 음식 essen comida nourriture cibo makanan đồ ăn món ăn อาหาร',
    worldIds: [102, 115, 117, 138, 140, 142, 145, 147, 163, 173, 189, 193, 208, 214, 223, 227, 230],
  },
  {
    words: 'music 音乐 音樂 音楽 おんがく 음악 musik música musique musica âm nhạc nhạc ดนตรี เพลง',
    worldIds: [139, 157, 204, 234],
  },
  {
    words:
      'trains 火车 火車 列车 列車 電車 でんしゃ 기차 züge eisenbahn tren trenes treno treni trem kereta tàu hỏa รถไฟ',
    worldIds: [192, 200, 209],
  },
  {
    words: 'robots 机器人 機器人 ロボット 로봇 roboter robô người máy หุ่นยนต์',
    worldIds: [124, 195],
  },
  {
    words:
      'cosy cozy 温馨 舒服 溫馨 ほっこり 포근 아늑 gemütlich acogedor douillet cosy aconchegante accogliente nyaman ấm cúng อบอุ่น',
    worldIds: [103, 104, 144, 152, 157, 177, 196, 202, 204, 211, 215, 231],
  },
];
