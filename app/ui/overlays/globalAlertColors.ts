const NAMED_COLORS = new Map([
  ['primary', '#007bff'],
  ['secondary', '#6c757d'],
  ['success', '#28a745'],
  ['danger', '#dc3545'],
  ['warning', '#ffc107'],
  ['info', '#17a2b8'],
  ['light', '#e9ecef'],
  ['dark', '#343a40'],
]);

function find(classes: string, token: RegExp): string | undefined {
  return NAMED_COLORS.get(token.exec(classes)?.[1] ?? '');
}

/** Reads the colours of an alert from the style classes that the server names, such as "bg-warning text-dark". */
export function getGlobalAlertColors(classes: string | null | undefined) {
  return {
    background: find(classes ?? '', /bg-([a-z]+)/) ?? '#dc3545',
    text: find(classes ?? '', /text-([a-z]+)/) ?? '#e9ecef',
  };
}
