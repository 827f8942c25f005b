import type { DeskClockTexts } from '../en/deskClocks';

const texts: DeskClockTexts = {
  '加载时钟…': 'Memuat jam…',
  请选择代码时钟文件: 'Pilih berkas jam kode',
};

export default texts;
