/*
 * `required` refuses the empty text, which Angular's pattern validator would accept.
 */
import { type ValidatorFn, Validators } from '@angular/forms';

const LOCAL = '[a-zA-Z0-9_+æøåÆØÅ-]+';
const LABEL = '[a-zA-Z0-9æøåÆØÅ]+';
/**
 * The lookahead limits the whole address to 40 characters. Hyphens may occur in the first and the
 * last part of the domain, but not in parts between them.
 */
const ADDRESS = `^(?=.{1,40}$)${LOCAL}(\\.${LOCAL})*@[a-zA-Z0-9æøåÆØÅ-]+(\\.${LABEL})*\\.[a-zA-Z0-9-]{2,}$`;

/** Validators for e-mail addresses. */
export const emailValidators: ValidatorFn[] = [Validators.required, Validators.pattern(ADDRESS)];
