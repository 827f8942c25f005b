/*
 * Gathers the fish from their modules under the names by which they can be looked up.
 */
import { emperor, french, regal } from './angelfish';
import { bannerfish, brownBanner, moorishIdol } from './bannerfish';
import { bluestripe, chevron, copperband, longnose, raccoon, spotted } from './butterflyfish';
import type { Fish } from './Fish';
import { batfish, lookdown, moony, scat } from './silverFish';
import { powderTang, yellowTang } from './tangs';

/**
 * `satisfies` checks each entry against `Fish` but keeps the exact keys in the type, so a mistyped
 * name fails to compile. Annotating the constant with `Record<string, Fish>` would lose that.
 */
export const fishes = {
  'fish-bannerfish': bannerfish,
  'fish-longnose': longnose,
  'fish-copperband': copperband,
  'fish-chevron': chevron,
  'fish-spotted': spotted,
  'fish-bluestripe': bluestripe,
  'fish-raccoon': raccoon,
  'fish-brown-banner': brownBanner,
  'fish-moorish-idol': moorishIdol,
  'fish-emperor-angel': emperor,
  'fish-yellow-tang': yellowTang,
  'fish-batfish': batfish,
  'fish-scat': scat,
  'fish-moony': moony,
  'fish-lookdown': lookdown,
  'fish-regal-angel': regal,
  'fish-powder-tang': powderTang,
  'fish-french-angel': french,
} as const satisfies Record<string, Fish>;
