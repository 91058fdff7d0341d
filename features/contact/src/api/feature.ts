import type { ContactFeature } from '../feature';

export const api: ContactFeature = {};
