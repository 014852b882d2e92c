/*
 * Checks which names are written to disk and which MIME type a file opens as.
 */
import { toDiskName, typeOf } from './fileNames';

test.each([
  ['../../CR du 12:30 ?.pdf', 'CR du 12_30 _.pdf'],
  ['Bilan rénal (2).pdf', 'Bilan rénal (2).pdf'],
])('%s is written as %s', (name, expected) => {
  expect(toDiskName(name)).toBe(expected);
});

// The generic type counts as unknown, so the extension decides. A bare "map" has no extension, and
// a given type loses its parameters and capitals.
test.each([
  [
    'Ordonnance.docx',
    'application/octet-stream',
    'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
  ],
  ['Suivi.ods', undefined, 'application/vnd.oasis.opendocument.spreadsheet'],
  ['map', undefined, 'application/octet-stream'],
  ['map', 'Image/JPEG; q=1', 'image/jpeg'],
])('%s, received as %s, opens as %s', (name, type, expected) => expect(typeOf({ name, type })).toBe(expected));
