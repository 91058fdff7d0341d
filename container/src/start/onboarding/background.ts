/*
 * Exports an empty background entry: onboarding provides nothing through it.
 */
import type { Background } from '../../core/contract';

export const onboarding: Background = {};
