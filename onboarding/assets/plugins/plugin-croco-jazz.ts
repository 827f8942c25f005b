import '../../../renderer/codeClock/plugins/croco/register';
