import type { ContactFeature } from '../feature';

export const messages: ContactFeature = {};
