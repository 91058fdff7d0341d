import { NgModule } from '@angular/core';
import { AccountNumberPipe } from './account-number';
import { AmountPipe } from './amount';
import { DateOnlyPipe, LongDatePipe, RelativeDatePipe, TimeOnlyPipe, TimeOrDatePipe } from './dates';
import { FormatNumberPipe } from './number';
import { PhoneNumberPipe } from './phone-number';

/** All formats at once. The list is written twice, because the development server can't read it from a constant. */
@NgModule({
  imports: [
    AccountNumberPipe,
    AmountPipe,
    DateOnlyPipe,
    FormatNumberPipe,
    LongDatePipe,
    PhoneNumberPipe,
    RelativeDatePipe,
    TimeOnlyPipe,
    TimeOrDatePipe,
  ],
  exports: [
    AccountNumberPipe,
    AmountPipe,
    DateOnlyPipe,
    FormatNumberPipe,
    LongDatePipe,
    PhoneNumberPipe,
    RelativeDatePipe,
    TimeOnlyPipe,
    TimeOrDatePipe,
  ],
})
export class LocalizationModule {}
