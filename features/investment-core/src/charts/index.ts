export * from './chart-period-selector.component';
export * from './chart-series';
export * from './chart-utils.service';
export * from './chart.component';
export * from './return-by-year-panel.component';
export * from './return-chart-card.component';
export * from './return-chart-section.component';
export * from './security-price.pipes';
