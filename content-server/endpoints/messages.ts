import type { Wordings } from '../protocol/language';

/** What a person may read when one of these endpoints refuses. */
export const messages = {
  noSuchWorld: {
    en: 'Couldn’t find this world.',
    'zh-Hans': '没有找到这个世界。',
    'zh-Hant': '沒有找到這個世界。',
    ja: 'この世界は見つかりませんでした。',
    ko: '이 세계를 찾지 못했어요.',
    de: 'Diese Welt ließ sich nicht finden.',
    es: 'No se pudo encontrar este mundo.',
    fr: 'Impossible de trouver ce monde.',
    'pt-BR': 'Não deu para encontrar este mundo.',
    it: 'Questo mondo non si trova.',
    id: 'Dunia ini tidak ditemukan.',
    vi: 'Không tìm thấy thế giới này.',
    th: 'หาโลกใบนี้ไม่เจอ',
  },
  feedbackLength: {
    en: 'Write between 1 and 1000 characters.',
    'zh-Hans': '请写 1 到 1000 个字。',
    'zh-Hant': '請寫 1 到 1000 個字。',
    ja: '1〜1000 文字で書いてください。',
    ko: '1~1000자로 써 주세요.',
    de: 'Schreib 1 bis 1000 Zeichen.',
    es: 'Escribe entre 1 y 1000 caracteres.',
    fr: 'Écris entre 1 et 1000 caractères.',
    'pt-BR': 'Escreva entre 1 e 1000 caracteres.',
    it: 'Scrivi da 1 a 1000 caratteri.',
    id: 'Tulis 1 sampai 1000 karakter.',
    vi: 'Hãy viết từ 1 đến 1000 ký tự.',
    th: 'เขียน 1 ถึง 1000 ตัวอักษร',
  },
} as const satisfies Record<string, Wordings>;
