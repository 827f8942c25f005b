import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: 'Descobrir',
  试看: 'Prévia',
  排序: 'Ordenar',
  最热: 'Mais populares',
  热门: 'Popular',
  '让时间，成为风景。': 'Que o tempo vire paisagem.',
  精选时钟与桌面小世界: 'Relógios e pequenos mundos escolhidos para o seu desktop',
  '筛选结果 · {{count}} 款': 'Resultados · {{count}} mundos',
  '筛选结果 · {{count}} 款_one': 'Resultados · {{count}} mundo',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} mundos',
  '{{name}} · {{count}} 款_one': '{{name}} · {{count}} mundo',
  通知: 'Notificações',
  '引导进度保存失败，请重试': 'Não deu para salvar o progresso da apresentação. Tente de novo.',
};

export default texts;
