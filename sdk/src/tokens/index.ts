export * from './native-plugins';
export * from './tokens';
