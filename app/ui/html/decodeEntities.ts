/** Decodes only entities that end with a semicolon: "a&lt=b" in an address and "R&D" stay as they are. */
export { decodeHTMLStrict as decodeEntities } from 'entities';
