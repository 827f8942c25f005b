/*
 * Builds the translation tables for the showcase, one for each content locale. The rows here are
 * keyed by their Chinese text and hold the other languages by position; each locale takes its
 * column and then lays the application's tables over it. The result has the shape that i18next
 * expects for resources, with everything under the default namespace.
 */
import { CONTENT_LOCALES, type Locale } from '../../../shared/locales';
import { accountWindowResources } from '../../app/languages/accountWindowResources';
import { libraryResources } from '../../app/languages/libraryResources';
import { navigationResources } from '../../app/languages/navigationResources';
import { r4ProResources } from '../../app/languages/r4ProResources';
import { r4RevealResources } from '../../app/languages/r4RevealResources';
import { r4StageResources } from '../../app/languages/r4StageResources';

/** English, German, Japanese and Thai for each Chinese key. */
const TEXTS = {
  '拆开来看，<em>一件</em>一件': [
    'Taken apart, piece by <em>piece</em>',
    'Zerlegt, <em>Stück</em> für Stück',
    'ばらして、<em>ひとつ</em>ずつ',
    'แยกออกดู<em>ทีละชิ้น</em>',
  ],
  颜色: ['Colour', 'Farbe', '色', 'สี'],
  文字: ['Type', 'Schrift', '文字', 'ตัวอักษร'],
  按钮: ['Buttons', 'Knöpfe', 'ボタン', 'ปุ่ม'],
  标签与数字: ['Labels & figures', 'Etiketten & Ziffern', 'ラベルと数字', 'ป้ายและตัวเลข'],
  色块: ['Tiles', 'Kacheln', 'タイル', 'ไทล์'],
  世界卡片: ['World cards', 'Karten', 'ワールドカード', 'การ์ดโลก'],
  所有世界: ['All worlds', 'Alle Welten', 'すべてのワールド', 'โลกทั้งหมด'],
  等待: ['Waiting', 'Warten', '待つあいだ', 'ระหว่างรอ'],
  空与错: ['Nothing there', 'Nichts da', '何もないとき', 'เมื่อไม่มีอะไร'],
  设置: ['Settings', 'Einstellungen', '設定', 'การตั้งค่า'],
  换行: ['Line breaks', 'Umbrüche', '改行', 'การตัดบรรทัด'],
  动作: ['Motion', 'Bewegung', '動き', 'การเคลื่อนไหว'],
  占位: ['Placeholder', 'Platzhalter', '工事中', 'พื้นที่รอ'],

  '桌上的<em>小世界</em>': [
    'A tiny <em>world</em> on your desk',
    'Eine kleine <em>Welt</em> auf dem Tisch',
    '机の上の<em>小さな世界</em>',
    'โลกใบเล็ก<em>บนโต๊ะ</em>',
  ],
  '拧一下表冠，看看今天是哪个世界。': [
    'Give the crown a twist and see which world it is today.',
    'Dreh an der Krone und schau, welche Welt heute dran ist.',
    'リューズを回して、今日の世界を見てみましょう。',
    'หมุนเม็ดมะยมแล้วดูว่าวันนี้เป็นโลกใบไหน',
  ],
  全屏: ['Full screen', 'Vollbild', '全画面', 'เต็มหน้าจอ'],
  搜索: ['Search', 'Suchen', '検索', 'ค้นหา'],
  'No.007 · 今日小世界': [
    'No.007 · Today’s world',
    'No.007 · Welt des Tages',
    'No.007 · 今日の世界',
    'No.007 · โลกวันนี้',
  ],
  '类别 · 24 个世界': ['Category · 24 worlds', 'Kategorie · 24 Welten', 'カテゴリー · 24 ワールド', 'หมวดหมู่ · 24 โลก'],
  '<em>节日</em>快到了': [
    'The <em>holidays</em> are close',
    'Bald ist <em>Fest</em>',
    '<em>祝日</em>はもうすぐ',
    'ใกล้ถึง<em>วันหยุด</em>',
  ],
  '木头和<em>黄铜</em>': [
    'Wood and <em>brass</em>',
    'Holz und <em>Messing</em>',
    '木と<em>真鍮</em>',
    'ไม้กับ<em>ทองเหลือง</em>',
  ],
  '在家的<em>下午</em>': [
    'An <em>afternoon</em> at home',
    'Ein <em>Nachmittag</em> daheim',
    '家で過ごす<em>午後</em>',
    '<em>ยามบ่าย</em>ที่บ้าน',
  ],
  '<em>全球</em>精选': [
    '<em>Global</em> picks',
    'Auswahl <em>weltweit</em>',
    '<em>世界</em>のピックアップ',
    'คัดสรร<em>ทั่วโลก</em>',
  ],
  换一换: ['Load or finish', 'Laden oder fertig', '読み込みを切り替え', 'สลับการโหลด'],

  走表声: ['Ticking sound', 'Ticken', '秒針の音', 'เสียงเข็มเดิน'],
  登录后可用: ['Sign in to use this', 'Nach dem Anmelden verfügbar', 'ログインすると使えます', 'ใช้ได้หลังเข้าสู่ระบบ'],

  '退出<em>登录</em>？': [
    'Sign <em>out</em>?',
    'Wirklich <em>abmelden</em>?',
    '<em>ログアウト</em>しますか',
    '<em>ออกจากระบบ</em>ไหม',
  ],
  '桌面上的钟会先收起来。': [
    'The clocks on your desktop go away until you’re back.',
    'Die Uhren auf deinem Desktop verschwinden, bis du wieder da bist.',
    'デスクトップの時計は、戻るまで片付けておきます。',
    'นาฬิกาบนเดสก์ท็อปจะหายไปจนกว่าคุณจะกลับมา',
  ],
  退出登录: ['Sign out', 'Abmelden', 'ログアウト', 'ออกจากระบบ'],
  下一章: ['Next chapter', 'Nächstes Kapitel', '次の章', 'บทถัดไป'],
} satisfies Readonly<Record<string, readonly [en: string, de: string, ja: string, th: string]>>;

/**
 * Derived from the table, so a new row is accepted as a key at once and a removed one fails to
 * compile where it is still used.
 */
export type ShowcaseKey = keyof typeof TEXTS;

/**
 * The order must match the tuple of each row in the table: position 0 is English and position 3 is
 * Thai. Swapping two entries here would compile and show the wrong language.
 */
const COLUMNS: readonly Locale[] = ['en', 'de', 'ja', 'th'];

/**
 * Picks one language out of the table. For German the column is 1, so the key for colour gets the
 * second entry of its row, "Farbe".
 */
function ownTexts(locale: Locale): Record<string, string> {
  // This is -1 for a locale without a column, simplified Chinese among them.
  const column = COLUMNS.indexOf(locale);
  // Chinese needs no column because each key is its own text. Another locale without a column
  // reads position -1, which is undefined.
  const texts = Object.entries(TEXTS).map(([key, row]) => [key, locale === 'zh-Hans' ? key : row[column]]);
  // Dropping entries without text leaves such a key absent instead of present and undefined.
  return Object.fromEntries(texts.filter(([, text]) => text));
}

/** The application's own tables, so that the kit speaks here as it does on its pages. */
const FAMILIES = [
  navigationResources,
  r4RevealResources,
  r4StageResources,
  r4ProResources,
  libraryResources,
  accountWindowResources,
];

/**
 * Later sources win in the merge, so an application text replaces a showcase text with the same
 * key, and among the families the last one listed decides. The merge writes into the fresh object
 * from the function above, which leaves the shared tables unchanged.
 */
export const showcaseResources = Object.fromEntries(
  CONTENT_LOCALES.map((locale) => [
    locale,
    { translation: Object.assign(ownTexts(locale), ...FAMILIES.map((family) => family[locale])) },
  ]),
);
