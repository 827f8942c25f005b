import '../../../renderer/codeClock/plugins/sleigh/register';
