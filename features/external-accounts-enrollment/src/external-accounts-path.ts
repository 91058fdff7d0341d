/** The base path of all requests about accounts in other banks. */
export const EXTERNAL_ACCOUNTS_PATH = 'cvx/micro/external-accounts';
