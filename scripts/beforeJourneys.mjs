// Jest calls this before the first journey: all of them see the app as its sources are now.
import { buildWeb } from './buildWeb.mjs';

export default buildWeb;
