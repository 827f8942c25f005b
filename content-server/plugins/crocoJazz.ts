export { default } from '../../renderer/codeClock/plugins/croco/plugin';
