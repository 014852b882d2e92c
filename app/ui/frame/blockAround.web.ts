/** Keeps the keyboard out of everything beside the layer, and gives the focus back afterwards. */
export function blockAround(layer: unknown): (() => void) | undefined {
  if (!(layer instanceof HTMLElement)) return undefined;
  const focused = document.activeElement;
  const blocked = Array.from(layer.parentElement?.children ?? []).filter(
    (element): element is HTMLElement => element instanceof HTMLElement && element !== layer && !element.inert,
  );
  blocked.forEach((element) => (element.inert = true));

  return () => {
    blocked.forEach((element) => (element.inert = false));
    const isFree = document.activeElement === document.body;
    if (isFree && focused instanceof HTMLElement) focused.focus({ preventScroll: true });
  };
}
