/**
 * Fixes the code length and the keys that can be entered.
 */
export const PINCODE_LENGTH = 6;

export type PincodeKey = '0' | '1' | '2' | '3' | '4' | '5' | '6' | '7' | '8' | '9' | 'backspace' | 'clear';
