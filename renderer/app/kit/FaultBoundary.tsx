import { Component, type ReactNode } from 'react';
import { StatusView } from './StatusView';
import './FaultBoundary.css';

interface Props {
  readonly children: ReactNode;
  /** What stands in the place of a part that has failed; without it a status view in the middle of the page. */
  readonly fallback?: (retry: () => void) => ReactNode;
}

const failedPage = (retry: () => void) => (
  <div className="bq-fault">
    <StatusView kind="error" onRetry={retry} />
  </div>
);

/** A fault in what it holds costs that part, and not the window. */
export class FaultBoundary extends Component<Props, { readonly hasFailed: boolean }> {
  override readonly state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  readonly retry = () => this.setState({ hasFailed: false });

  override render() {
    const { children, fallback = failedPage } = this.props;
    return this.state.hasFailed ? fallback(this.retry) : children;
  }
}
