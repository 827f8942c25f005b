const CJK = /[\u3040-\u30ff\u3400-\u9fff\uac00-\ud7af]/;

/** How a world's title is set: "fitted" measures itself, the others have a size for their length. */
export type TitleForm = { readonly kind: 'fitted' } | { readonly kind: 'cjk' | 'latin'; readonly size: number };

function sizeOf({ length }: string, isCjk: boolean): number {
  if (isCjk) return length > 8 ? 48 : length > 4 ? 64 : 76;
  return length > 22 ? 70 : length > 15 ? 86 : 104;
}

export function titleForm(title: string, language: string): TitleForm {
  const isCjk = CJK.test(title);
  if (isCjk && /^zh(-|$)/i.test(language)) return { kind: 'fitted' };
  return { kind: isCjk ? 'cjk' : 'latin', size: sizeOf(title, isCjk) };
}
