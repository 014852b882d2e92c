import type { Locator } from 'playwright-core';

/**
 * Waits until an element is completely in view: Playwright also calls an element visible if it lies
 * beyond the edge of a list.
 */
export const expectInView = (target: Locator) =>
  target.evaluate(
    (element) =>
      new Promise<void>((resolve, reject) => {
        setTimeout(() => reject(new Error(`"${element.textContent}" stays out of view.`)), 5000);
        const onChange = (entries: IntersectionObserverEntry[]) =>
          entries.some(({ intersectionRatio }) => intersectionRatio > 0.99) && resolve();
        new IntersectionObserver(onChange, { threshold: [0.99, 1] }).observe(element);
      }),
  );
