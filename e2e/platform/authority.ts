import { openAuthority } from '../../demo/region/authority';

/** Says on one line what the test's servers and its one client need: `authority.ts FOLDER NAME PASSWORD`. */
const [folder, name, password] = process.argv.slice(2);
const authority = openAuthority(folder);
console.log(JSON.stringify({ ...authority, client: authority.issueClient(name, password) }));
