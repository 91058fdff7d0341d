import { Injectable } from '@angular/core';
import type { PaymentSlip } from './scanner.contract';

interface Length {
  readonly minLength: number;
  readonly maxLength: number;
}
interface SlipType {
  readonly type: string;
  /** Missing on slips without a payment id. */
  readonly paymentId?: Length & { readonly modulus: number };
  readonly accountId: Length;
}

const paymentId = (length: number) => ({ minLength: length, maxLength: length, modulus: 10 });
const giroAccount = { minLength: 7, maxLength: 8 };
const creditor = { minLength: 8, maxLength: 8 };

/** The types of payment slips that the bank accepts. The type is the first two digits of the code line. */
export const SlipTypeTable: readonly SlipType[] = [
  { type: '01', accountId: giroAccount },
  { type: '04', paymentId: paymentId(16), accountId: giroAccount },
  { type: '15', paymentId: paymentId(16), accountId: giroAccount },
  { type: '71', paymentId: paymentId(15), accountId: creditor },
  { type: '73', accountId: creditor },
  { type: '75', paymentId: paymentId(16), accountId: creditor },
];

/** The text that the camera has recognised in one picture. */
export interface ImageResult {
  readonly imageBase64?: string;
  readonly result?: string;
  /** The recognised texts and their positions, in the same order. */
  readonly blocks?: { readonly blocktext: readonly string[]; readonly blockframe: readonly { readonly x: number }[] };
}
interface TextBlock {
  readonly text: string;
  readonly x: number;
}

/**
 * Refuses a creditor number with too many digits: it was misread, and its first digits could be another creditor's
 * number.
 */
const CODE_LINE = /\+?([0-9]{2,2})<([0-9]{0,16})\+([0-9]{7,8})(?![0-9])<?/;
const withoutSpacing = (text: string) => text.replace(/\s/g, '');
const isNumber = (text: string) => /^[0-9]+$/.test(text);

/** Reads payment slips by their code line, such as "+71<000000000000018+12345678<". */
@Injectable({ providedIn: 'root' })
export class GiroService {
  recGiro({ result }: ImageResult): PaymentSlip | null {
    const slip = this.findGiro(result);
    const isValid =
      slip &&
      this.isValidType(slip.type) &&
      this.isValidPaymentId(slip.type, slip.paymentId) &&
      this.isValidAccountId(slip.type, slip.accountId);
    return isValid ? slip : null;
  }

  /** The camera may split the code line, so all white space is removed first. */
  findGiro(text: string | undefined): PaymentSlip | undefined {
    const match = CODE_LINE.exec(withoutSpacing(text ?? ''));
    return match ? { type: match[1], paymentId: match[2], accountId: match[3] } : undefined;
  }

  findGiroType(type: string): SlipType | undefined {
    return SlipTypeTable.find((each) => each.type === type);
  }

  isValidType(type: string): boolean {
    return !!this.findGiroType(type);
  }

  isValidPaymentId(type: string, id: string): boolean {
    const rules = this.findGiroType(type)?.paymentId;
    if (!rules) return !id;
    return isNumber(id) && this.checkPaymentIdLength(type, id) && this.modulusCheck(id, rules.modulus);
  }

  /**
   * Whether the last digit is the right check digit. Of the other digits, every second one counts double, from the
   * right.
   */
  modulusCheck(digits: string, modulus: number): boolean {
    const [checkDigit, ...others] = [...digits].reverse().map(Number);
    const sum = others.reduce((total, digit, index) => {
      const product = index % 2 ? digit : digit * 2;
      return total + (product > 9 ? product - 9 : product);
    }, 0);
    const rest = sum % modulus;
    return checkDigit === (rest ? 10 - rest : 0);
  }

  isValidAccountId(type: string, id: string): boolean {
    return isNumber(id) && this.checkAccountIdLength(type, id);
  }

  checkLength(type: string, { length }: string, field: string): boolean {
    const slipType = this.findGiroType(type);
    const bounds =
      field === 'accountId' ? slipType?.accountId : field === 'paymentId' ? slipType?.paymentId : undefined;
    return !!bounds && length >= bounds.minLength && length <= bounds.maxLength;
  }

  checkAccountIdLength(type: string, id: string): boolean {
    return this.checkLength(type, id, 'accountId');
  }

  checkPaymentIdLength(type: string, id: string): boolean {
    return this.checkLength(type, id, 'paymentId');
  }

  // Helpers to order the texts by their position in the picture.

  getBlockWithTextAndPosition({ blocks }: ImageResult): TextBlock[] {
    return blocks?.blocktext.map((text, index) => ({ text, x: blocks.blockframe[index].x })) ?? [];
  }

  sortBlocksByHorizontalPosition(blocks: readonly TextBlock[]): TextBlock[] {
    return [...blocks].sort((one, other) => one.x - other.x);
  }

  getBlockTextWithoutSpacing(blocks: readonly TextBlock[]): string {
    return withoutSpacing(blocks.map(({ text }) => text).join(''));
  }
}
