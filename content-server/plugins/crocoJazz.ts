import plugin from '../../renderer/codeClock/plugins/croco/plugin';

/** He plays all day on a desk: notes and hands move as well with fewer frames. */
export default { ...plugin, animation: { ...plugin.animation, frameRate: { version: 1, fps: 12 } } };
