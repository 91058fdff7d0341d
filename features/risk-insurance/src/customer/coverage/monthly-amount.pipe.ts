import { Pipe, type PipeTransform } from '@angular/core';
import type { Amount } from '@tx-q7700/corvelle-sdk';
import { ClassTypeEnum, type Insurance, InsuranceCategory } from '../../contract';

/** Returns the payout per month if the insurance replaces a salary. Other payouts are only shown per year. */
@Pipe({ name: 'monthlyAmount' })
export class MonthlyAmountPipe implements PipeTransform {
  transform({ amount, classType, insuranceCategory }: Insurance): Amount | undefined {
    const isMonthly =
      classType === ClassTypeEnum.MONTHLY_INSURANCE ||
      (insuranceCategory === InsuranceCategory.LOSS_OF_WAGE_EARNING_CAPACITY &&
        classType !== ClassTypeEnum.ONE_TIME_INSURANCE);
    return isMonthly && amount ? { ...amount, amount: amount.amount / 12 } : undefined;
  }
}
