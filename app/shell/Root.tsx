import { App } from './App';
import { ErrorBoundary } from './ErrorBoundary';

/** Loads the app while it draws: any error on the way, even an unknown edition, then ends on the failure page. */
export function Root() {
  return (
    <ErrorBoundary>
      <App />
    </ErrorBoundary>
  );
}
