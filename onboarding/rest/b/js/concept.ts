import type { MinerScene } from '../../../../renderer/restReminder/scene/RestScene';
import { type ShutterState, shutter } from '../../../../renderer/restReminder/scenes/shutter/shutter';
import { RestConcept } from '../../shared/core/registry';

RestConcept.register({ ...shutter, id: 'b-shutter', name: 'B · 卷帘门打烊' });

/** The page plays nothing else, so every screen has a shutter. */
export const shutterOf = (screen: MinerScene) => screen as MinerScene<ShutterState>;
