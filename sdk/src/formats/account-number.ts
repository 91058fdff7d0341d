import { Pipe, type PipeTransform } from '@angular/core';

export interface AccountNumber {
  regNo: string;
  accountNo: string;
}

/** "1234 0001234567". */
export function formatAccountNumber({ regNo, accountNo }: AccountNumber): string {
  return `${regNo} ${accountNo}`;
}

/** Formats a number with `formatAccountNumber`. A missing number gives an empty text. */
@Pipe({ name: 'accountNumber' })
export class AccountNumberPipe implements PipeTransform {
  transform(account: AccountNumber | null | undefined): string {
    return account ? formatAccountNumber(account) : '';
  }
}
