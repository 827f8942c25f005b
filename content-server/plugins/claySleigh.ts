export { default } from '../../renderer/codeClock/plugins/sleigh/plugin';
