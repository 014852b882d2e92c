// In a browser a covered screen has no layout: FlashList would measure its rows as 0 points high and lose its place.
// These functions return the last real measures; `metro.config.js` gives them to FlashList.
import * as library from '@shopify/flash-list/dist/recyclerview/utils/measureLayout.web';

export const { areDimensionsEqual, areDimensionsNotEqual, roundOffPixel } = library;

type Layout = ReturnType<typeof library.measureParentSize>;

const known = new WeakMap<Element, Layout>();

const isLaidOut = (element: Element) => element.getClientRects().length > 0;

function remember(element: Element, layout: Layout): Layout {
  if (isLaidOut(element)) known.set(element, layout);
  return known.get(element) ?? layout;
}

export const measureParentSize = (view: Element) => remember(view, library.measureParentSize(view));

export const measureFirstChildLayout = (view: Element, parent: Element) =>
  remember(view, library.measureFirstChildLayout(view, parent));

export const measureItemLayout = (item: Element, before: Layout | undefined) =>
  before && !isLaidOut(item) ? before : library.measureItemLayout(item, before);
