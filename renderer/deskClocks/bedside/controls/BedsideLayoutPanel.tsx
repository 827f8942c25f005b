/*
 * Offers the bedside layouts as tiles, and above them the choices that belong to the current one:
 * a background for l2, an overlay for l3, nothing more for l1. Background and overlay are written
 * straight to the preferences. A layout goes through switchBedsideLayout instead, which also gets
 * the clock's scale.
 */
import { useTranslation } from 'react-i18next';
import { BEDSIDE_BACKGROUNDS, BEDSIDE_LAYOUTS, type BedsidePreferences } from '../bedsidePrefs';
import { layoutNames } from '../navigation/layoutNames';
import { switchBedsideLayout } from '../navigation/switchBedsideLayout';
import type { BedsideClockScale } from '../useBedsideClockScale';
import { ChoiceTiles } from './ChoiceTiles';
import { LayoutIcon } from './LayoutIcon';

interface Props {
  readonly prefs: BedsidePreferences;
  readonly clockScale: BedsideClockScale;
}

/**
 * Keyed by the stored values, so a background added to BEDSIDE_BACKGROUNDS needs a name here too.
 */
const BACKGROUND_NAMES = { black: '床头纯黑', outline: '描边巨号', halo: '光晕 + 秒弧' } as const;
const OVERLAY_NAMES = { none: '无', time: '小号时间日期' } as const;

/** The layout, and what the layout on show leaves to choose. */
export function BedsideLayoutPanel({ prefs: { layout, background, overlay, update }, clockScale }: Props) {
  const { t } = useTranslation();
  // Puts the group before the name in the detail, as in 背景 · 床头纯黑, to tell these tiles from the
  // layouts, which carry a name only.
  const named = (group: string, name: string) => ({ name, detail: `${group} · ${name}` });
  return (
    <>
      {layout === 'l2' && (
        <ChoiceTiles
          label={t('背景')}
          choices={BEDSIDE_BACKGROUNDS.map((value) => ({
            value,
            ...named(t('背景'), t(BACKGROUND_NAMES[value])),
            icon: <LayoutIcon kind={value} />,
          }))}
          value={background}
          onChange={(background) => update({ background })}
        />
      )}
      {layout === 'l3' && (
        <ChoiceTiles
          label={t('叠加')}
          choices={(['none', 'time'] as const).map((value) => ({
            value,
            ...named(t('叠加'), t(OVERLAY_NAMES[value])),
            icon: <LayoutIcon kind={value} />,
          }))}
          value={overlay}
          onChange={(overlay) => update({ overlay })}
        />
      )}
      <ChoiceTiles
        label={t('布局')}
        choices={BEDSIDE_LAYOUTS.map((value) => ({
          value,
          name: t(layoutNames[value]),
          icon: <LayoutIcon kind={value} />,
        }))}
        value={layout}
        onChange={(next) => switchBedsideLayout(next, clockScale)}
      />
    </>
  );
}
