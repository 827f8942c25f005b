/*
 * Holds the sentence, by language, that a refused change of names sends with its 422 answer. The
 * request's language picks the entry, and `satisfies` checks the shape against Wordings. The range
 * in the texts must agree with maxNameLength in accountEndpoints.ts.
 */
import type { Wordings } from '../protocol/language';

export const accountWordings = {
  notSaved: {
    en: 'Couldn’t save this. A name has 1 to 100 characters.',
    'zh-Hans': '没能保存。名字需要 1 到 100 个字符。',
    'zh-Hant': '無法儲存。名字需要 1 到 100 個字元。',
    ja: '保存できませんでした。名前は 1〜100 文字です。',
    ko: '저장하지 못했어요. 이름은 1~100자예요.',
    de: 'Das ließ sich nicht speichern. Ein Name hat 1 bis 100 Zeichen.',
    es: 'No se pudo guardar. Un nombre tiene de 1 a 100 caracteres.',
    fr: 'Impossible d’enregistrer. Un nom compte de 1 à 100 caractères.',
    'pt-BR': 'Não deu para salvar. Um nome tem de 1 a 100 caracteres.',
    it: 'Impossibile salvare. Un nome ha da 1 a 100 caratteri.',
    id: 'Tidak bisa disimpan. Nama terdiri dari 1 sampai 100 karakter.',
    vi: 'Không lưu được. Tên có từ 1 đến 100 ký tự.',
    th: 'บันทึกไม่ได้ ชื่อต้องมี 1 ถึง 100 ตัวอักษร',
  },
} as const satisfies Record<string, Wordings>;
