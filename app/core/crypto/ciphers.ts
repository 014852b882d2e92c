// The cipher library is heavy: import this file with `import()`, at the moment when a cipher is needed.
export { openCertificateEnd } from './openCertificateEnd';
export { decipher, encipher } from './saltedCipher';
