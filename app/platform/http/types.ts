import type { AxiosInstance, CreateAxiosDefaults } from 'axios';

/** An HTTP client on the device's network layer, which presents the installed client certificate. */
export type CreateHttp = (defaults?: CreateAxiosDefaults) => AxiosInstance;

/** The address under which this device reaches a server's address; a live connection is opened under it too. */
export type RoadTo = (address: string) => string;

/** The address under which a frame, or a window of its own, shows a server's page. */
export type FrameAddress = (address: string) => string;

/** The server's own origin, for the origin that a message from such a page names. */
export type OriginOf = (frameOrigin: string) => string;
