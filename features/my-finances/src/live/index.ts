export * from './pub-sub-notification.service';
export * from './wea-telemetry';
export * from './wealth-item-notification-handler';
