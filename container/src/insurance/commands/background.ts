/*
 * Exports a `Background` for the insurance commands that sets no fields.
 */
import type { Background } from '../../core/contract';

export const insuranceCommands: Background = {};
