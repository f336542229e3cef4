import type { Breadcrumb, Exception } from '@sentry/react-native';

const QUERY = /(\b[a-z][\w+.-]*:\/\/[^\s?]*|^\/[^\s?]*)\?[^\s`'"]*/gi;

/** A query can hold a key or an e-mail address. */
export const withoutQueries = (text: string): string => text.replace(QUERY, '$1');

const clean = (value: unknown): unknown => {
  if (Array.isArray(value)) return value.map(clean);
  return typeof value === 'string' ? withoutQueries(value) : value;
};

/** The trail that is sent with an error report, without the queries of its addresses. */
export function cleanBreadcrumb({ data, message, ...breadcrumb }: Breadcrumb): Breadcrumb {
  // The native libraries keep the query in a field of its own.
  const fields = data && Object.entries(data).filter(([name]) => name !== 'http.query');
  return {
    ...breadcrumb,
    data: fields && Object.fromEntries(fields.map(([name, value]) => [name, clean(value)])),
    message: message && withoutQueries(message),
  };
}

/** A failed request's error names its address. */
export const cleanException = ({ value, ...exception }: Exception): Exception => ({
  ...exception,
  value: value && withoutQueries(value),
});
