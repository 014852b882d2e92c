/*
 * Checks which address a call's arguments give, and with which message wrong ones are refused.
 * Both tables share the operations declared first, and each row lists its arguments in the order
 * of the operation's parameter text.
 */
import type { Signature } from './operation';
import { operation } from './operation';
import { prepareRequest } from './prepareRequest';

/**
 * The path holds `source` before `id` and the parameters the other way round, so a mix-up of name
 * and position would show.
 */
const detail = operation<Signature>('GET', '/api/{source}/{id}/documents', 'compte id source? search? marquer? types*');
const list = operation<Signature>('GET', '/api/liste', 'ids*');
const search = operation<Signature>('GET', '/api/liste', 'search? page?');
const upload = operation<Signature>('POST', '/api/fichiers', 'idType? :file');

// Within a list, an empty string and 0 both give a bare `ids=`, whereas a single 0 is written out
// as `page=0`.
test.each([
  [
    'names in the path and in the query',
    detail,
    [7, 'a/b ç', 'Chat', 'x&y=1', false, []],
    '/api/Chat/a%2Fb%20%C3%A7/documents?compte=7&search=x%26y%3D1&marquer=false',
  ],
  [
    'an absent optional name of the path',
    detail,
    [7, 12, undefined, undefined, undefined, []],
    '/api/12/documents?compte=7',
  ],
  [
    'a value that looks like a replacement pattern',
    detail,
    [7, '$&', 'Chat', undefined, undefined, []],
    '/api/Chat/%24%26/documents?compte=7',
  ],
  ['one pair per element of a list', list, [['a', '', 0, 'b c']], '/api/liste?ids=a&ids=&ids=&ids=b%20c'],
  ['nothing for an empty list', list, [[]], '/api/liste'],
  ['no "?" without a query', search, [], '/api/liste'],
  ['zero and false as values', search, [false, 0], '/api/liste?search=false&page=0'],
])('an address carries %s', (_, described, args, expected) => {
  expect(prepareRequest('https://services.example', described, args).url).toBe(`https://services.example${expected}`);
});

// Rows with two wrong arguments fix the order of the checks: `compte` and `id` are both absent in
// the first, and the path's `id` is reported.
test.each([
  ['path before query', detail, [undefined, undefined, 'Chat'], "The parameter 'id' must be defined."],
  ['required in the query', detail, [null, 12], "The parameter 'compte' must be defined and cannot be null."],
  ['null for an optional one', search, [null], "The parameter 'search' cannot be null."],
  ['a missing list', list, [], "The parameter 'ids' must be defined and cannot be null."],
  ['the query before the file', upload, [null, null], "The parameter 'idType' cannot be null."],
  ['a missing file', upload, [undefined, null], "The parameter 'file' cannot be null."],
  [
    'a value that would lead to another address',
    detail,
    [7, '..', 'Chat'],
    "The parameter 'id' cannot be a step in the path.",
  ],
])('a wrong argument is refused: %s', (_, described, args, message) => {
  // Given an error object, `toThrow` compares the whole message; a string would also match a part
  // of it.
  expect(() => prepareRequest('', described, args)).toThrow(new Error(message));
});
