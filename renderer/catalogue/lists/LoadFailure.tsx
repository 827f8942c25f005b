import { StatusView } from '../../app/kit';
import { useOpenShelf } from '../useOpenShelf';

interface Props {
  /** In place of the words for a failure or for a lost network. */
  readonly title?: string;
  /** Absent where another try can't help. */
  readonly onRetry?: () => void;
}

/** Stands where a page's content would be. Without a network the shelf is still worth a visit. */
export function LoadFailure(props: Props) {
  const openShelf = useOpenShelf();
  return navigator.onLine ? (
    <StatusView kind="error" {...props} />
  ) : (
    <StatusView kind="offline" {...props} onShelf={openShelf} />
  );
}
