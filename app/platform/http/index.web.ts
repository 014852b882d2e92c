import axios from 'axios';

import type { CreateHttp, RoadTo } from './types';

/** A page can't present a client certificate: the phone that serves it does, on the page's own origin. */
export const roadTo: RoadTo = (address) => address.replace(/^(https?):\/\//, `${window.location.origin}/~/$1/`);

export const createHttp: CreateHttp = (defaults) => {
  const http = axios.create(defaults);
  http.interceptors.request.use((request) => {
    if (request.method?.toUpperCase() === 'GET' && request.data !== undefined) {
      throw new Error('A browser cannot send a GET request with a body.');
    }
    return { ...request, url: roadTo(http.getUri({ ...request, params: undefined })), baseURL: undefined };
  });
  return http;
};
