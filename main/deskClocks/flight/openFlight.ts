import type { CreateImageWindowRequest, PlacementSkip } from '../../../shared/channels';

export interface PlacementFlight {
  readonly release: (mode?: 'observe-load') => void;
}

type Opening =
  | { readonly flight: PlacementFlight; readonly skip?: undefined }
  | { readonly skip: PlacementSkip; readonly flight?: undefined };

/** No system has a flight yet. */
export const openFlight = ({
  deskSource,
  deskPlaceSkip,
}: Pick<CreateImageWindowRequest, 'deskSource' | 'deskPlaceSkip' | 'fullscreen'>): Opening => ({
  skip: deskSource ? { code: 'unsupported_platform' } : (deskPlaceSkip ?? { code: 'source_not_sent' }),
});
