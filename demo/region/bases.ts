import { vorneINT } from '../../app/core/config/environments/vorne/INT';
import type { BaseAddress, EditionCode, EnvironmentConfig } from '../../app/core/config/types';

export interface Base {
  edition: EditionCode;
  kind: keyof BaseAddress;
  path: string;
}

const INTEGRATION: Partial<Record<EditionCode, EnvironmentConfig>> = { VORNE: vorneINT };

const SECURED: (keyof BaseAddress)[] = ['securedServices', 'tokenAccessService', 'endpointVantor'];

function allBases(): Base[] {
  return Object.entries(INTEGRATION).flatMap(([edition, { baseAddress }]) =>
    Object.entries(baseAddress).map(([kind, address]) => ({
      edition: edition as EditionCode,
      kind: kind as keyof BaseAddress,
      path: new URL(address as string).pathname,
    })),
  );
}

export const securedBases = () => allBases().filter(({ kind }) => SECURED.includes(kind));
export const publicBases = () => allBases().filter(({ kind }) => !SECURED.includes(kind));
