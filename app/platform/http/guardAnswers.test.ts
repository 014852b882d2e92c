import axios, { type AxiosError, type AxiosResponse } from 'axios';

import { guardAnswers } from './guardAnswers';

/** A client whose server gives `params.answer` back. */
const http = guardAnswers(
  axios.create({
    adapter: async (config) =>
      ({
        status: 200,
        statusText: '',
        data: config.params?.answer,
        headers: { timeout: config.timeout },
        config,
      }) as AxiosResponse,
  }),
);
const askFor = (answer: unknown, settings = {}) => http.get('/', { ...settings, params: { answer } });

test.each([
  '<!DOCTYPE html><title>Maintenance</title>',
  '\uFEFF\n<html lang="fr">',
  '<?xml version="1.0" encoding="UTF-8"?>\n<!DOCTYPE html PUBLIC "-//W3C//DTD XHTML 1.1//EN">',
  '<!-- Passerelle --><!doctype html>',
])('%j is no answer', async (page) => {
  const error: unknown = await askFor(page).catch((reason: unknown) => reason);
  expect([axios.isAxiosError(error), (error as AxiosError).response]).toEqual([true, undefined]);
});

test.each(['', 'salle-7', '<p>TA < 10</p>', '<?xml version="1.0"?><a/>'])('the text %j is an answer', async (text) =>
  expect((await askFor(text)).data).toBe(text),
);

test('a page that was asked for as a file is one', async () => {
  const bytes = new TextEncoder().encode('<html></html>').buffer;
  expect((await askFor(bytes, { responseType: 'arraybuffer' })).data).toBe(bytes);
});

test.each<[string, object, number]>([
  ['an ordinary request', {}, 60000],
  ['a download', { responseType: 'blob' }, 600000],
  ['an upload', { data: new FormData() }, 600000],
  ['a photo in a record', { data: { identity: [{ data: 'x'.repeat(200000) }] } }, 600000],
  ['a file in a text', { data: 'x'.repeat(200000) }, 600000],
  ['a request with a limit of its own', { timeout: 5000, responseType: 'blob' }, 5000],
])('%s ends', async (_, settings, limit) => {
  expect((await askFor('', settings)).config.timeout).toBe(limit);
});
