/*
 * Checks how `readAnswer` turns a status and a body into a result or a failure, and how
 * `fileNameOf` reads a name from a header. Answers are built by hand, so no request is sent.
 */
import { readAnswer } from './answer';
import { ApiException } from './ApiException';
import { fileNameOf } from './fileName';
import type { OperationDetails } from './operation';
import { operation } from './operation';

/**
 * The verb, path and parameters are fixed because `readAnswer` uses only the details.
 */
const read = (details: OperationDetails, status: number, data: unknown = '', headers = {}) =>
  readAnswer(operation('GET', '/api/x', '', details), { status, data, headers });

// Empty details mean "200 JSON". Nulls are dropped from arrays too, a text answer keeps its
// quotes, and a 200 where 201 was expected gives null without its body being read.
test.each<[OperationDetails, number, string, unknown]>([
  [{}, 200, '{"date":"2024-01-02T03:04:05Z"}', { date: '2024-01-02T03:04:05Z' }],
  [{}, 200, '{"lists":[null,{"names":["Brume",null]}]}', { lists: [{ names: ['Brume'] }] }],
  [{}, 204, '', null],
  [{ answer: '201 JSON' }, 201, '[1]', [1]],
  [{ answer: '201 JSON' }, 200, '[1]', null],
  [{ answer: '201 text' }, 201, '42', '42'],
  [{ answer: '200 text' }, 200, '"salle"', '"salle"'],
  [{ answer: 'none' }, 200, 'ignored', null],
])('%j answered %i %s', async (details, status, body, expected) => {
  expect(await read(details, status, body)).toEqual(expected);
});

// A special status is checked first, so a 204 fails here although it normally gives null. With 401
// and 404 the body is parsed, and "null" counts as no explanation; with 400 it isn't parsed, so
// "non" is harmless.
test.each<[OperationDetails, number, string, string]>([
  [{}, 500, '<html>panne</html>', 'An unexpected server error occurred.'],
  [{}, 201, '{}', 'An unexpected server error occurred.'],
  [{ answer: 'none' }, 201, '', 'An unexpected server error occurred.'],
  [{ special: 204 }, 204, '', 'No Content'],
  [{ special: 400 }, 400, 'non', 'Bad Request'],
  [{ special: 401 }, 401, 'null', 'Unauthorized'],
  [{ special: 401 }, 403, 'non', 'An unexpected server error occurred.'],
  [{ special: 404, answer: 'file' }, 404, 'null', "si le document n'a pas été trouvé"],
])('%j refused with %i %s', async (details, status, response, message) => {
  // Catching the error makes it a value to inspect; a call that succeeded would fail the flag
  // check below. The number 7 comes back as '7' because header values are turned into strings.
  const failure: unknown = await read(details, status, response, { 'x-trace': 7 }).catch((error: unknown) => error);
  expect(ApiException.isApiException(failure)).toBe(true);
  expect(failure).toMatchObject({ message, status, response, headers: { 'x-trace': '7' }, result: null });
});

test('a server that explains its refusal is quoted', async () => {
  // An operation that asks for a file gets binary data even for an error, so the text must be read
  // from the blob first.
  const body = new Blob(['{"code":"PERDU"}']);
  await expect(read({ special: 404, answer: 'file' }, 404, body)).rejects.toEqual({ code: 'PERDU' });
});

test('lists that all have other names than the expected ones are a failure, missing ones are not', async () => {
  const details = { lists: ['suivis', 'consultes'] };
  // Only `patients` holds a list, and neither expected name is there.
  await expect(read(details, 200, '{"patients":[1]}')).rejects.toThrow('suivis');
  expect(await read(details, 200, '{"consultes":[1],"autres":[]}')).toEqual({ consultes: [1], autres: [] });
  expect(await read(details, 200, '{"nombre":0}')).toEqual({ nombre: 0 });
  // An older service answers so when it finds nothing.
  expect(await read(details, 200, '""')).toBe('');
});

test('what should be JSON and is not fails as that', async () => {
  // An empty text reaches `JSON.parse`, and its error isn't wrapped in an `ApiException`.
  await expect(read({}, 200, '')).rejects.toThrow(SyntaxError);
});

test('a file comes with its name', async () => {
  const data = new Blob(['%PDF'], { type: 'application/pdf' });
  const headers = { 'content-disposition': 'attachment; filename="compte rendu.pdf"' };
  expect(await read({ answer: 'file' }, 206, data, headers)).toEqual({
    fileName: 'compte rendu.pdf',
    status: 206,
    data,
    headers,
  });
});

// `filename*` wins over `filename` and is percent-decoded. When it is empty the plain name is used
// undecoded, and folders are cut off.
test.each([
  ['attachment; filename="a.pdf"; filename*=UTF-8\'\'r%C3%A9sultat.pdf', 'résultat.pdf'],
  ['attachment; filename*="b%20c.pdf"', 'b c.pdf'],
  ['attachment; filename*=; filename=d%20e.pdf', 'd%20e.pdf'],
  ['attachment; filename="../../f.pdf"', 'f.pdf'],
  ['inline', undefined],
])('the file of %s', (disposition, name) => {
  expect(fileNameOf(disposition)).toBe(name);
});
