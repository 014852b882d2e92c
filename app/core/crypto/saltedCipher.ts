import { cipher, md, util } from 'node-forge';

import { randomHex } from './randomHex';

// The salted format of OpenSSL's command line, AES-256-CBC: stored entries of earlier versions have it too.

const MARK = 'Salted__';
const SALT_LENGTH = 8;
const KEY_LENGTH = 32;
const IV_LENGTH = 16;

function derive(passphrase: string, salt: string): { key: string; iv: string } {
  let block = '';
  let bytes = '';
  while (bytes.length < KEY_LENGTH + IV_LENGTH) {
    block = md.md5
      .create()
      .update(block + passphrase + salt)
      .digest()
      .getBytes();
    bytes += block;
  }
  return { key: bytes.slice(0, KEY_LENGTH), iv: bytes.slice(KEY_LENGTH) };
}

export function encipher(text: string, passphrase: string): string {
  const salt = util.hexToBytes(randomHex(SALT_LENGTH));
  const { key, iv } = derive(passphrase, salt);
  const aes = cipher.createCipher('AES-CBC', key);
  aes.start({ iv });
  aes.update(util.createBuffer(text, 'utf8'));
  aes.finish();
  return util.encode64(MARK + salt + aes.output.getBytes());
}

/** Throws when the text is not of this format, or sealed with another passphrase. */
export function decipher(sealed: string, passphrase: string): string {
  const bytes = util.decode64(sealed);
  if (!bytes.startsWith(MARK)) throw new Error('The text is not enciphered.');
  const begin = MARK.length + SALT_LENGTH;
  const { key, iv } = derive(passphrase, bytes.slice(MARK.length, begin));
  const aes = cipher.createDecipher('AES-CBC', key);
  aes.start({ iv });
  aes.update(util.createBuffer(bytes.slice(begin)));
  if (!aes.finish()) throw new Error('The passphrase does not open the text.');
  return util.decodeUtf8(aes.output.getBytes());
}
