import { AxiosError, type AxiosInstance, type AxiosInterceptorOptions, type InternalAxiosRequestConfig } from 'axios';

/**
 * For each interceptor of requests. If all have it, Axios sends a request within the call, so that the server already
 * works while the app draws the screen that waits for the answer.
 */
export const AT_ONCE: AxiosInterceptorOptions = { synchronous: true };

/** How long a request may take, in milliseconds. On Android this includes sending and receiving the content. */
export const PATIENCE = 60000;
/** A file of 10 MB takes minutes on a slow network. */
export const FILE_PATIENCE = 600000;
const MOST_LETTERS = 100000;

/** An XML declaration or a comment may stand before the page itself. */
const PAGE = /^\uFEFF?\s*(<(\?|!--)[^>]*>\s*)*<(!doctype\s+html|html)\b/i;

/** Whether a text is a web page. */
export const isPage = (text: unknown): boolean => typeof text === 'string' && PAGE.test(text);

/** Whether a body is long, or a record that holds a long text, such as a photo: Axios makes a text of it later. */
const isLong = (data: unknown): boolean =>
  typeof data === 'string'
    ? data.length > MOST_LETTERS
    : typeof data === 'object' && data !== null && Object.values(data).some(isLong);

const carriesFile = ({ data, responseType }: InternalAxiosRequestConfig) =>
  data instanceof FormData || isLong(data) || responseType === 'blob' || responseType === 'arraybuffer';

/**
 * Ends every request after some time, and takes a page for a missing answer: a gateway under maintenance sends its own
 * page in place of the server's answer, with the status of a success.
 */
export function guardAnswers(http: AxiosInstance): AxiosInstance {
  http.interceptors.request.use(
    (request) => ({ ...request, timeout: request.timeout || (carriesFile(request) ? FILE_PATIENCE : PATIENCE) }),
    null,
    AT_ONCE,
  );
  http.interceptors.response.use((response) => {
    if (response.status < 400 && isPage(response.data)) {
      throw new AxiosError('A page came in place of an answer.', AxiosError.ERR_BAD_RESPONSE, response.config);
    }
    return response;
  });
  return http;
}
