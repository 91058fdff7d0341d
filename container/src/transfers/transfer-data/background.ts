/*
 * Declares no background work for the transfer data.
 */
import type { Background } from '../../core/contract';

export const transferData: Background = {};
