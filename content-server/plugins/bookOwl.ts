export { default } from '../../renderer/codeClock/plugins/owl/plugin';
