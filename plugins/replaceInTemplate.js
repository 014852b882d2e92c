/** Replaces a text in a file that Expo wrote from its template. */
module.exports = function replaceInTemplate(contents, found, text) {
  if (!contents.includes(found)) throw new Error(`The native template no longer holds ${found}`);
  return contents.replace(found, text);
};
