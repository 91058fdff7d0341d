import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { combineReducers, provideState } from '@ngrx/store';
import { CurrencyOverviewComponent } from './currency-overview.component';
import { CurrencyEffects } from './currency.effects';
import { calculatorReducer, currencyKey } from './currency.store';

@NgModule({
  imports: [RouterModule.forChild([{ path: '', component: CurrencyOverviewComponent }])],
  providers: [
    provideState(currencyKey, combineReducers({ calculator: calculatorReducer })),
    provideEffects(CurrencyEffects),
  ],
})
export class CurrencyModule {}
