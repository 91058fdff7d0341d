export * from './toggle-details.service';
export * from './view-button-presentation';
