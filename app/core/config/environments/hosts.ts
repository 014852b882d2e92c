import { build } from '../../../platform/build';

/** The demonstration region as `npm start` opens it; the page or the build may name other origins. */
const REGION = {
  secured: 'https://securise.region.localhost:7443',
  public: 'https://public.region.localhost:7444',
};

export function regionHost(name: keyof typeof REGION): string {
  return build.hosts[name] ?? REGION[name];
}
