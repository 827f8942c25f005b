import type { Wordings } from '../protocol/language';

/** The newest version that the update feed names. Running versions below `minimumVersion` have to update. */
export const release = { version: '1.4.0', minimumVersion: '1.0.0', date: '2025-10-01T09:00:00.000Z' };

export const releaseNotes: Wordings = {
  en: 'The crown turns with more weight.\nClocks come back to where you left them.',
  'zh-Hans': '表冠拧起来更有分量。\n钟会回到你上次放的地方。',
  'zh-Hant': '錶冠擰起來更有分量。\n時鐘會回到你上次放的地方。',
  ja: 'リューズの回し心地が、しっかりしました。\n時計は、前に置いた場所に戻ります。',
  ko: '크라운이 더 묵직하게 돌아가요.\n시계가 지난번에 둔 자리로 돌아와요.',
  de: 'Die Krone dreht sich mit mehr Gewicht.\nUhren stehen wieder da, wo du sie gelassen hast.',
  es: 'La corona gira con más peso.\nLos relojes vuelven a donde los dejaste.',
  fr: 'La couronne tourne avec plus de poids.\nLes horloges reviennent là où tu les as laissées.',
  'pt-BR': 'A coroa gira com mais peso.\nOs relógios voltam para onde você os deixou.',
  it: 'La corona gira con più peso.\nGli orologi tornano dove li hai lasciati.',
  id: 'Kenop terasa lebih mantap saat diputar.\nJam kembali ke tempat terakhir Anda menaruhnya.',
  vi: 'Núm vặn xoay đầm tay hơn.\nĐồng hồ trở lại đúng chỗ bạn đã đặt.',
  th: 'เม็ดมะยมหมุนได้หนักแน่นขึ้น\nนาฬิกากลับมาอยู่ตรงที่คุณวางไว้',
};
