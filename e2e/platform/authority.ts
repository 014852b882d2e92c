import { openAuthority } from '../../demo/region/authority';

/**
 * Prints in one line the keys and certificates for the test's servers and its client:
 * `authority.ts FOLDER NAME PASSWORD`.
 */
const [folder, name, password] = process.argv.slice(2);
const authority = openAuthority(folder);
console.log(JSON.stringify({ ...authority, client: authority.issueClient(name, password) }));
