/** Names of the headers that the application sets. */
export const HttpHeaderNames = {
  ACCEPT: 'Accept',
  CONTENT_TYPE: 'Content-Type',
  AUTHORIZATION: 'Authorization',
  X_REQUEST_ID: 'X-REQUEST-ID',
  X_APP: 'X-APP',
} as const;
