/*
 * Makes the standalone components available to code that imports NgModules: the base module passes
 * on only the card, the other adds the whole picker.
 */
import { NgModule } from '@angular/core';
import { AccountsPickerCardComponent } from './accounts-picker-card.component';
import { AccountsPickerComponent } from './accounts-picker.component';

@NgModule({ imports: [AccountsPickerCardComponent], exports: [AccountsPickerCardComponent] })
export class AccountsPickerBaseModule {}

@NgModule({
  imports: [AccountsPickerBaseModule, AccountsPickerComponent],
  exports: [AccountsPickerBaseModule, AccountsPickerComponent],
})
export class AccountsPickerModule {}
