import type { MainUiTexts } from '../en/mainUi';

const texts: MainUiTexts = {
  发现: 'Jelajahi',
  试看: 'Pratinjau',
  排序: 'Urutkan',
  最热: 'Terpopuler',
  热门: 'Populer',
  '让时间，成为风景。': 'Biarkan waktu jadi pemandangan.',
  精选时钟与桌面小世界: 'Jam dan dunia kecil pilihan untuk desktop Anda',
  '筛选结果 · {{count}} 款': 'Hasil · {{count}} dunia',
  '{{name}} · {{count}} 款': '{{name}} · {{count}} dunia',
  通知: 'Notifikasi',
  '引导进度保存失败，请重试': 'Progres pengenalan tidak bisa disimpan. Coba lagi.',
};

export default texts;
