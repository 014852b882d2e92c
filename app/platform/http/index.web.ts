import axios, { type InternalAxiosRequestConfig } from 'axios';

import { AT_ONCE, guardAnswers } from './guardAnswers';
import type { CreateHttp, FrameAddress, OriginOf, RequestAddress } from './types';

/** A page can't present a client certificate. `demo/phone`, which serves the page, forwards its requests with one. */
export const requestAddress: RequestAddress = (address) => {
  const [, scheme] = /^(https?|wss?):\/\//i.exec(address) ?? [];
  if (!scheme) return address;
  const { host, pathname, search } = new URL(address);
  return `${window.location.origin}/~/${/s$/i.test(scheme) ? 'https' : 'http'}/${host}${pathname}${search}`;
};

// Browsers don't trust the certificates of the demonstration servers, so `demo/phone` shows their pages:
// "https://public.region.localhost:7444" becomes "public.region.localhost.7444.telephone-1...". An "http" address leads
// to the same page.
const isDemonstration = ({ protocol, hostname }: URL) =>
  hostname.endsWith(protocol === 'https:' ? '.localhost' : '.region.localhost');

export const frameAddress: FrameAddress = (address) => {
  if (!URL.canParse(address)) return address;
  const url = new URL(address);
  if (!isDemonstration(url)) return address;
  const { protocol, host } = window.location;
  return `${protocol}//${url.hostname}.${url.port || 443}.${host}${url.pathname}${url.search}${url.hash}`;
};

export const originOf: OriginOf = (frameOrigin) => {
  const { protocol, host } = window.location;
  const start = `${protocol}//`;
  if (!frameOrigin.startsWith(start) || !frameOrigin.endsWith(`.${host}`)) return frameOrigin;
  const server = frameOrigin.slice(start.length, -host.length - 1);
  return new URL(`https://${server.replace(/\.(\d+)$/, ':$1')}`).origin;
};

export const createHttp: CreateHttp = (defaults) => {
  // On a phone a request is sent within the call. In a browser Axios would first test what the browser can do (`fetch`),
  // and look for a cookie that no server of the app sets.
  const http = axios.create({ adapter: 'xhr', withXSRFToken: false, ...defaults });
  const forward = (request: InternalAxiosRequestConfig) => {
    if (request.method?.toUpperCase() === 'GET' && request.data !== undefined) {
      throw new Error('A browser cannot send a GET request with a body.');
    }
    return { ...request, url: requestAddress(http.getUri({ ...request, params: undefined })), baseURL: undefined };
  };
  http.interceptors.request.use(forward, null, AT_ONCE);
  return guardAnswers(http);
};
