import '../../../renderer/codeClock/plugins/owl/register';
