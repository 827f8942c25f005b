import { describe, expect, it } from 'vitest';
import { Palette } from '../../art/palette';
import { createGrab } from '../../scene/grab';
import { stageScene } from '../../testing/stagedScene';
import { createWall } from './createWall';

const stageWall = (primary = true) => stageScene(createWall, primary);
const standing = ({ scene }: ReturnType<typeof stageWall>) =>
  scene.concept.state.bricks.filter(({ placed }) => placed).length;

describe('the wall', () => {
  it('has a brick for every pixel of the scene, and no second one', () => {
    const { bricks, groups } = stageWall().scene.concept.state;
    expect(bricks.reduce((area, { w, h }) => area + w * h, 0)).toBe(192 * 120);
    for (const one of bricks) {
      const overlaps = bricks.filter(
        ({ x, y, w, h }) => x < one.x + one.w && one.x < x + w && y < one.y + one.h && one.y < y + h,
      );
      expect(overlaps).toEqual([one]);
    }
    expect(groups.slice(0, 6).map(({ x }) => x)).toEqual([76, 148, 183, 128, 56, 9]);
  });

  it('shows nothing of the desktop during the rest, also when its clock says that a brick was just laid', () => {
    const wall = stageWall();
    wall.cover();
    for (const { born } of wall.scene.concept.state.bricks.filter(({ id }) => id % 12 === 0)) {
      wall.director.advance(born + 0.02 - wall.scene.concept.elapsed);
      wall.director.render();
      expect(wall.canvas.holes).toBe(0);
    }
  });

  it('falls within the time of the uncover, and gives a gem', () => {
    const wall = stageWall();
    wall.cover();
    wall.director.finish(false);
    wall.director.advance(1);
    expect(standing(wall)).toBe(68);
    wall.director.advance(3.95);
    wall.director.render();
    expect(standing(wall)).toBe(0);
    expect(wall.canvas.placesOf(Palette.GEM)).not.toEqual([]);
  });

  it('falls without flashing: no place goes dark again and again while bricks rain past', () => {
    const wall = stageWall();
    wall.cover();
    wall.director.finish(false);
    const places = Array.from({ length: 24 * 15 }, (_, index) => ({
      x: (index % 24) * 8 + 4,
      y: Math.floor(index / 24) * 8 + 4,
    }));
    const shown = places.map(() => ({ isDark: true, times: 0 }));
    for (let frame = 0; frame < 150; frame += 1) {
      wall.director.advance(1 / 30);
      wall.director.render();
      for (const [index, { x, y }] of places.entries()) {
        const place = shown[index];
        const isDark = wall.canvas.at(x, y) !== undefined;
        if (!place || place.isDark === isDark) continue;
        place.isDark = isDark;
        if (isDark) place.times += 1;
      }
    }
    expect(shown.filter(({ times }) => times > 2).length).toBeLessThan(places.length * 0.03);
  });

  it.each([0.5, 4, 9, 12])('is gone 0.7 s after a skip at second %f, without a gem', (second) => {
    const wall = stageWall();
    wall.director.work(10);
    wall.director.advance(second);
    wall.director.finish(true);
    wall.director.advance(0.71);
    wall.director.render();
    expect(wall.director.phase).toBe('bye');
    expect(standing(wall)).toBe(0);
    expect(wall.canvas.placesOf(Palette.GEM)).toEqual([]);
  });

  it('can be built again where one has fallen', () => {
    const wall = stageWall();
    for (let round = 0; round < 2; round += 1) {
      wall.cover();
      wall.director.render();
      expect(wall.canvas.holes).toBe(0);
      wall.director.finish(round === 0);
      wall.director.advance(9);
      expect(wall.director.phase).toBe('idle');
    }
  });
});

describe('its miner', () => {
  it.each([
    [true, 108, 'front-sign'],
    [false, 80, 'front-sleep'],
  ])('ends before the wall (primary display: %s)', (primary, x, frame) => {
    const wall = stageWall(primary);
    wall.cover();
    wall.director.advance(0.1);
    expect(wall.scene.actor).toMatchObject({ x, y: 119, frame });
  });

  it('lands on the highest brick under him, and goes back to work on a ladder of his own', () => {
    const wall = stageWall();
    const { actor } = wall.scene;
    wall.director.work(10);
    wall.director.advance(5);
    const { progress } = wall.director;
    const top = Math.min(
      ...wall.scene.concept.state.bricks.filter(({ placed, x }) => placed && x > 150).map(({ y }) => y),
    );
    const grab = createGrab(wall.director, () => {});
    grab.pointer({ action: 'down', x: actor.x, y: actor.y });
    grab.pointer({ action: 'move', x: 170, y: 20 });
    grab.pointer({ action: 'up', x: 170, y: 20 });
    while (actor.recovery === 'fall') wall.director.advance(1 / 60);
    expect(actor.y).toBe(top);
    wall.director.render();
    expect(wall.canvas.at(Math.round(actor.x - 3), top + 6)).toBe('#d9a566');
    expect(wall.director.progress).toBe(progress);
    wall.director.advance(4);
    expect(actor.recovery).toBeNull();
    expect(wall.director.progress).toBeGreaterThan(progress);
  });

  it('flies off when he was left outside the scene', () => {
    const wall = stageWall();
    const { actor } = wall.scene;
    wall.cover();
    const grab = createGrab(wall.director, () => wall.director.finish(true));
    grab.pointer({ action: 'down', x: actor.x, y: actor.y });
    grab.pointer({ action: 'move', x: -3, y: 60 });
    wall.director.advance(0.5);
    expect(actor.x).toBeLessThan(-80);
    expect(actor.frame).toBe('dangle-0');
  });
});
