export * from './create-favorite-list.service';
export * from './favorites-section-card.component';
