import type { ContactFeature } from '../feature';

export const shared: ContactFeature = {};
