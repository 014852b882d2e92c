// The cipher library is heavy. Whoever needs it imports this file when the moment has come: a part of its own in the
// bundle of a page.
export { openCertificateEnd } from './openCertificateEnd';
export { decipher, encipher } from './saltedCipher';
