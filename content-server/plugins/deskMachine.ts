/*
 * Registers the desk machine clock and, at each paint, hands the scene of that moment to the
 * machine its parameter names.
 */
import { camera } from './deskMachine/camera';
import { cassette } from './deskMachine/cassette';
import { microwave } from './deskMachine/microwave';
import { radio } from './deskMachine/radio';
import { robot } from './deskMachine/robot';
import { type Machine, sceneOf } from './deskMachine/scene';
import { toaster } from './deskMachine/toaster';
import { washer } from './deskMachine/washer';
import { createClock, variantOf } from './kit/clock';
import { loadPosterFace } from './kit/fonts';

/**
 * The keys are the values that the machine parameter can name, so the default below has to match
 * one of them.
 */
const machines: Readonly<Record<string, Machine>> = {
  robot,
  toaster,
  radio,
  microwave,
  camera,
  cassette,
  washer,
};

export default createClock({
  id: 'deskMachine',
  name: 'Desk machine',
  kind: 'digital',
  fps: 16,
  defaultParams: { machine: 'robot' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    variantOf(machines, values.machine)(sceneOf(stage, now));
  },
});
