/*
 * Gives the card data a background entry that sets no fields.
 */
import type { Background } from '../../core/contract';

export const cardData: Background = {};
