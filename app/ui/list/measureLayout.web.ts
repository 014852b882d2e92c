// In a browser the navigators take a covered screen out of the layout. FlashList would find all its rows 0 points high,
// draw every one of them and lose its place. `metro.config.js` gives it these measures, which outlast the covering.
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
