/** Below it lies all that the gateway offers for accounts in other banks. */
export const EXTERNAL_ACCOUNTS_PATH = 'cvx/micro/external-accounts';
