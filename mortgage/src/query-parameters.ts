import type { HttpParameterCodec, HttpParams } from '@angular/common/http';

/** Escapes all reserved characters, including "+". */
export class UriParameterCodec implements HttpParameterCodec {
  encodeKey = encodeURIComponent;
  encodeValue = encodeURIComponent;
  decodeKey = decodeURIComponent;
  decodeValue = decodeURIComponent;
}

/** Adds a parameter named `key`. If `value` is an object, adds one parameter for each property instead. */
export function addToHttpParams(params: HttpParams, value: unknown, key?: string): HttpParams {
  const isRecord = typeof value === 'object' && !(value instanceof Date);
  return addToHttpParamsRecursive(params, value, isRecord ? undefined : key);
}

function addToHttpParamsRecursive(params: HttpParams, value: unknown, key?: string): HttpParams {
  if (value === null || value === undefined) return params;
  if (Array.isArray(value))
    return value.reduce<HttpParams>((list, element) => addToHttpParamsRecursive(list, element, key), params);
  if (value instanceof Date) {
    if (key === undefined) throw new Error('key may not be null if value is Date');
    return params.append(key, value.toISOString().slice(0, 10));
  }
  if (typeof value === 'object')
    return Object.entries(value).reduce(
      (list, [name, property]) => addToHttpParamsRecursive(list, property, key === undefined ? name : `${key}.${name}`),
      params,
    );
  if (key === undefined) throw new Error('key may not be null if value is not object or array');
  return params.append(key, value as string | number | boolean);
}
