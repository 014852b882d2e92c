import { createHmac, randomBytes, randomUUID, timingSafeEqual } from 'node:crypto';

import type { Professionnel } from './seed/people';

interface Claims {
  sub: string;
  /** The use of the token: "access" or "identity". */
  use: 'access' | 'identity';
  name: string;
  jti: string;
  exp: number;
}

const MINUTES = 15;
const key = randomBytes(32);

const encode = (value: object) => Buffer.from(JSON.stringify(value)).toString('base64url');
const sign = (text: string) => createHmac('sha256', key).update(text).digest();

/** Signs a token of the identity provider. It is valid for a few minutes, and only while this process runs. */
export function issueToken({ idTechPs, libelle }: Professionnel, use: Claims['use']): string {
  const exp = Math.floor(Date.now() / 1000) + MINUTES * 60;
  const claims: Claims = { sub: idTechPs, use, name: libelle, jti: randomUUID(), exp };
  const text = `${encode({ alg: 'HS256', typ: 'JWT' })}.${encode(claims)}`;
  return `${text}.${sign(text).toString('base64url')}`;
}

/** The identifier of the professional for whom a token was signed, while it is valid. */
export function readToken(token: unknown, use: Claims['use']): string | undefined {
  const [, text, claims, signature] = /^([\w-]+\.([\w-]+))\.([\w-]+)$/.exec(String(token)) ?? [];
  if (!text) return undefined;
  const given = Buffer.from(signature, 'base64url');
  const expected = sign(text);
  if (given.length !== expected.length || !timingSafeEqual(given, expected)) return undefined;
  const { sub, exp, use: actualUse } = JSON.parse(Buffer.from(claims, 'base64url').toString()) as Claims;
  return actualUse === use && exp * 1000 > Date.now() ? sub : undefined;
}
