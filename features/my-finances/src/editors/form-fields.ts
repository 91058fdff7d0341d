/*
 * Builds form controls with their limits built in; every call returns a new control, so editors
 * share no state.
 */
import { type AbstractControl, FormControl, Validators } from '@angular/forms';

export const MAX_VALUE = 999_999_999;
const MAX_TEXT_LENGTH = 250;

export const textField = () =>
  new FormControl('', { nonNullable: true, validators: Validators.maxLength(MAX_TEXT_LENGTH) });

/**
 * Validators.required accepts a text of spaces only. The pattern rejects it by demanding at least
 * one character that isn't white space.
 */
export const requiredTextField = (maxLength = MAX_TEXT_LENGTH) =>
  new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.pattern(/\S/), Validators.maxLength(maxLength)],
  });

/** An amount in whole kroner. 0 counts as empty. */
export const valueField = () =>
  new FormControl<number | null>(null, [
    ({ value }: AbstractControl) => (value ? null : { required: true }),
    Validators.min(-MAX_VALUE),
    Validators.max(MAX_VALUE),
  ]);
