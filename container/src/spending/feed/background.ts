/*
 * An empty background entry, so the feed sets nothing here.
 */
import type { Background } from '../../core/contract';

export const feed: Background = {};
