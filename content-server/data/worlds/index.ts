import type { WorldSeed } from '../world';
import { armsUp } from './armsUp';
import { builtIns } from './builtIns';
import { clayBaker } from './clayBaker';
import { clayRound } from './clayRound';
import { dateThings } from './dateThings';
import { deskMachine } from './deskMachine';
import { goatMeadow } from './goatMeadow';
import { inkBrush } from './inkBrush';
import { litWindows } from './litWindows';
import { longLine } from './longLine';
import { marbleWheel } from './marbleWheel';
import { moonBowl } from './moonBowl';
import { moonCleaner } from './moonCleaner';
import { neonCorner } from './neonCorner';
import { neonSign } from './neonSign';
import { paperCity } from './paperCity';
import { paperTheatre } from './paperTheatre';
import { pixelScene } from './pixelScene';
import { smallLife } from './smallLife';
import { snowGlobe } from './snowGlobe';
import { stamp } from './stamp';
import { suncatcher } from './suncatcher';
import { tinyPlanet } from './tinyPlanet';
import { voxelIsland } from './voxelIsland';
import { windowLight } from './windowLight';
import { wreath } from './wreath';

/** Every world of the catalogue, in the order of their numbers. */
export const worlds: readonly WorldSeed[] = [
  litWindows,
  neonSign,
  neonCorner,
  moonCleaner,
  paperTheatre,
  paperCity,
  clayRound,
  clayBaker,
  pixelScene,
  voxelIsland,
  snowGlobe,
  inkBrush,
  deskMachine,
  marbleWheel,
  longLine,
  tinyPlanet,
  armsUp,
  wreath,
  goatMeadow,
  stamp,
  suncatcher,
  dateThings,
  windowLight,
  smallLife,
  moonBowl,
  builtIns,
]
  .flat()
  .sort((a, b) => a.id - b.id);
