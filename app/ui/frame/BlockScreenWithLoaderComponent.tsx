import { BlockingLoader } from './BlockingLoader';

interface BlockScreenWithLoaderProps {
  isLoading: boolean;
}

/** Lies over its parent and keeps the person out of it while the screen works. */
export function BlockScreenWithLoaderComponent({ isLoading }: BlockScreenWithLoaderProps) {
  return isLoading ? <BlockingLoader /> : null;
}
