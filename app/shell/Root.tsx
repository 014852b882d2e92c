import { App } from './App';
import { ErrorBoundary } from './ErrorBoundary';

/** The app is evaluated while it is drawn: whatever fails then, even unknown build codes, ends on a page that says so. */
export function Root() {
  return (
    <ErrorBoundary>
      <App />
    </ErrorBoundary>
  );
}
