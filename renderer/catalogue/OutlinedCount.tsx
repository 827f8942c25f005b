import { AntonNumber } from '../app/kit';

/** How many there are, in big outlined figures; a dash while nobody knows. */
export const OutlinedCount = ({ value }: { readonly value: number | null }) =>
  value === null ? <span className="bq-number">–</span> : <AntonNumber value={value} digits={1} outline />;
