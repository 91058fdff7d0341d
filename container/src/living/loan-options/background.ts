/*
 * An empty object that satisfies `Background` without setting any member.
 */
import type { Background } from '../../core/contract';

export const loanOptions: Background = {};
