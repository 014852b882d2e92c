import type { AxiosInstance, CreateAxiosDefaults } from 'axios';

/** An HTTP client on the device's network layer, which presents the installed client certificate. */
export type CreateHttp = (defaults?: CreateAxiosDefaults) => AxiosInstance;

/**
 * The address to which a request is really sent. On a phone it is the server's own; in a browser `demo/phone` forwards
 * the request. Live connections use it too.
 */
export type RequestAddress = (address: string) => string;

/** The address under which a frame or a new window shows a server's page. */
export type FrameAddress = (address: string) => string;

/** Turns the origin of a frame back into the server's own, to check who sent a message. */
export type OriginOf = (frameOrigin: string) => string;
