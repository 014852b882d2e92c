import type { AxiosInstance, CreateAxiosDefaults } from 'axios';

/** An HTTP client on the device's network layer, which presents the installed client certificate. */
export type CreateHttp = (defaults?: CreateAxiosDefaults) => AxiosInstance;

/** The address under which this device reaches a server's address. */
export type RoadTo = (address: string) => string;
