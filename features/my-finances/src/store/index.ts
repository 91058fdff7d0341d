export * from './category-title.service';
export * from './wealth-bff.service';
export * from './wealth-message.util';
