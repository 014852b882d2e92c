import { BlockingLoader } from './BlockingLoader';

interface BlockScreenWithLoaderProps {
  isLoading: boolean;
}

/** Covers its parent, so that nobody presses anything while the screen works. */
export function BlockScreenWithLoaderComponent({ isLoading }: BlockScreenWithLoaderProps) {
  return isLoading ? <BlockingLoader /> : null;
}
