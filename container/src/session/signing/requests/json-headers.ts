/**
 * Shared by the signing requests that send and accept JSON.
 */
export const JSON_HEADERS = { accept: 'application/json', 'Content-Type': 'application/json' };
