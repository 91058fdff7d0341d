import { Pipe, type PipeTransform } from '@angular/core';
import { ClassTypeEnum, type UnsavedWealthItem } from '../contract/wealth-items';

/**
 * Returns a number such as "1234 0001234567". Only accounts and custody accounts that the bank fetches have one to
 * show.
 */
export function formatAccountNumber(item: UnsavedWealthItem): string | undefined {
  const numbers: Partial<Record<ClassTypeEnum, string>> = {
    [ClassTypeEnum.ACCOUNT_WEALTH_ITEM]: item.accountNumber,
    [ClassTypeEnum.INVESTMENT_WEALTH_ITEM]: item.custodyAccountNumber,
  };
  const number = item.externalSource && numbers[item.classType];
  return number ? `${number.slice(0, 4)} ${number.slice(4)}` : undefined;
}

@Pipe({ name: 'accountNumber' })
export class AccountNumberPipe implements PipeTransform {
  transform(item: UnsavedWealthItem): string | undefined {
    return formatAccountNumber(item);
  }
}
