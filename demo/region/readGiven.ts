import type { IncomingMessage } from 'node:http';

/** The fields of a form, or an object of JSON. */
export type Given = Record<string, unknown>;

export async function readGiven(request: IncomingMessage): Promise<Given> {
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  const text = Buffer.concat(chunks).toString('utf8');
  if (request.headers['content-type']?.includes('urlencoded')) return Object.fromEntries(new URLSearchParams(text));
  return JSON.parse(text || '{}') as Given;
}
