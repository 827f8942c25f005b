import '../../../renderer/codeClock/plugins/cat/register';
