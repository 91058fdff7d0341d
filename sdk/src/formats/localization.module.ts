import { NgModule } from '@angular/core';
import { AccountNumberPipe } from './account-number';
import { AmountPipe } from './amount';
import { DateOnlyPipe, RelativeDatePipe, TimeOnlyPipe, TimeOrDatePipe } from './dates';
import { FormatNumberPipe } from './number';
import { PhoneNumberPipe } from './phone-number';

const pipes = [
  AccountNumberPipe,
  AmountPipe,
  DateOnlyPipe,
  FormatNumberPipe,
  PhoneNumberPipe,
  RelativeDatePipe,
  TimeOnlyPipe,
  TimeOrDatePipe,
];

/** All formats at once. */
@NgModule({ imports: pipes, exports: pipes })
export class LocalizationModule {}
