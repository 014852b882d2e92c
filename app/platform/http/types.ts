import type { AxiosInstance, CreateAxiosDefaults } from 'axios';

/** An HTTP client on the device's network layer, which presents the installed client certificate. */
export type CreateHttp = (defaults?: CreateAxiosDefaults) => AxiosInstance;

/** The address through which this device reaches a server's address. Live connections use it too. */
export type RoadTo = (address: string) => string;

/** The address under which a frame or a new window shows a server's page. */
export type FrameAddress = (address: string) => string;

/** Turns the origin of a frame back into the server's own, to check who sent a message. */
export type OriginOf = (frameOrigin: string) => string;
