export { default } from '../../renderer/codeClock/plugins/cat/plugin';
