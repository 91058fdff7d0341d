export * from './gateway/budget-list.service';
export * from './gateway/budget-transactions.service';
export * from './gateway/categorization-permission.service';
export * from './gateway/endpoints';
export * from './stores/budget-settings.store';
export * from './stores/budget.store';
export * from './stores/category.store';
