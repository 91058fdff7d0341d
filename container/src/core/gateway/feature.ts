/*
 * Gives the gateway a `Feature` that sets none of its members.
 */
import type { Feature } from '../feature';

export const gateway: Feature = {};
