import type { Feature } from '../feature';

export const shell: Feature = {};
