import editorialDate from '../../../side-cards/editorialDate';

/** The side cards of the full screen, by their ids. */
export const SIDECARDS = { [editorialDate.animation.id]: editorialDate };
