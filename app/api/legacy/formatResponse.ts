import { getAppConfig } from '@/core/config/appConfig';

const { listResponseElementsThatShouldBeArray } = getAppConfig().constant;

/**
 * Takes the content out of a wrapping member. A value whose first member is an attribute or a
 * plain value has no wrapper.
 */
export function getFirstChild(value: unknown): unknown {
  const [first] = Object.entries(value ?? {}) as [string, unknown][];
  if (!first) return undefined;
  const [name, child] = first;
  return name.startsWith('@') || ['string', 'number', 'boolean'].includes(typeof child) ? value : child;
}

function asList(value: unknown, firstChild: unknown): unknown[] {
  if (Array.isArray(value)) return value;
  if (Array.isArray(firstChild)) return firstChild;
  return firstChild === null || firstChild === undefined ? [] : [firstChild];
}

function formatMember(name: string, value: unknown): unknown {
  const firstChild = getFirstChild(value);
  const isList = listResponseElementsThatShouldBeArray.some((prefix) => name.startsWith(prefix));
  return formatResponse(isList || Array.isArray(firstChild) ? asList(value, firstChild) : value);
}

/**
 * Makes plain records from the older services' JSON, which was converted from XML: it removes prefixes and attributes,
 * and restores lists of one item.
 */
export function formatResponse(value: unknown): unknown {
  if (value === 'true') return true;
  if (value === 'false') return false;
  if (typeof value !== 'object' || value === null) return value;

  const members = Object.entries(value) as [string, unknown][];
  if (members.some(([name, member]) => name.includes(':nil') && member)) return null;
  const formatted = members
    .filter(([name]) => !name.startsWith('@'))
    .map(([prefixed, member]): [string, unknown] => {
      const name = prefixed.slice(prefixed.lastIndexOf(':') + 1);
      return [name, formatMember(name, member)];
    });
  return Array.isArray(value) ? formatted.map(([, member]) => member) : Object.fromEntries(formatted);
}
