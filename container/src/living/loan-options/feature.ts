/*
 * An empty object that satisfies `Feature` without setting any member.
 */
import type { Feature } from '../../core/contract';

export const loanOptions: Feature = {};
