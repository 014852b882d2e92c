/** Puts each item into the children of its parent and returns the roots. The items themselves are changed. */
export function treeify<Item extends object>(
  items: Item[],
  idKey = 'id',
  parentKey = 'idPere',
  childrenKey = 'children',
): Item[] {
  const nodes = items.map((item) => item as Record<string, unknown>);
  const childrenById = new Map<string, unknown[]>();
  for (const node of nodes) {
    const children = Array.isArray(node[childrenKey]) ? node[childrenKey] : [];
    node[childrenKey] = children;
    childrenById.set(String(node[idKey]), children);
  }

  const roots: Item[] = [];
  nodes.forEach((node, index) => {
    const siblings = childrenById.get(String(node[parentKey])) ?? roots;
    siblings.push(items[index]);
  });
  for (const root of roots as Record<string, unknown>[]) {
    if ((root[childrenKey] as unknown[]).length === 0) delete root[childrenKey];
  }
  return roots;
}
