import type { Permissions } from './types';

/** The browser lets a page see only the files that the person chooses. */
export const permissions: Permissions = {
  askCamera: () => Promise.resolve(true),
  getReadPermission: () => Promise.resolve(),
  askStorage: () => Promise.resolve(true),
};
