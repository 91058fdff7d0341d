export * from './accounts';
export * from './charts';
export * from './information';
export * from './orders';
export * from './overview';
export * from './security-details';
