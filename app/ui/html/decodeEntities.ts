/** Only entities that end with their semicolon: "a&lt=b" in an address or "R&D" stays as it is. */
export { decodeHTMLStrict as decodeEntities } from 'entities';
