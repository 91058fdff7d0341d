export * from './account-details.service';
export * from './account-settings.service';
export * from './contract';
export * from './nemkonto.service';
export * from './rename-account.service';
export * from './shadow-account.services';
