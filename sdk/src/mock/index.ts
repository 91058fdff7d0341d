// Shared by the mock answers of all folders. Free of Angular, because the simulated bank uses the answers, too.

export * from './accounts';
export * from './english';
export * from './facts/accounts';
export * from './facts/adviser';
export * from './facts/categories';
export * from './facts/customers';
export * from './facts/days';
export * from './facts/holdings';
export * from './facts/homes';
export * from './facts/market';
export * from './pdf';
export * from './pension-report';
export * from './settings';
export * from './signing';
export * from './visit';

export const kroner = (amount: number) => ({ amount, currencyCode: 'DKK' });
