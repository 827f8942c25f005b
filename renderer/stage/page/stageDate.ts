/** The stage's date label: "MON · DEC 21", in Chinese "12月21日 周一". */
export function stageDate(date: Date, language: string): string {
  const parts = { weekday: 'short', month: 'short', day: 'numeric' } as const;
  const text = date.toLocaleDateString(language, parts);
  return /^zh(-|$)/.test(language) ? text.replace(/日\s*/, '日 ') : text.replace(',', ' ·').toLocaleUpperCase(language);
}
