export { CurrencyCalculatorComponent } from './currency-calculator.component';
export { CurrencyFormatDirective } from './currency-format.directive';
export { CurrencyListComponent } from './currency-list.component';
export { CurrencyOverviewComponent, CurrencyTabOption } from './currency-overview.component';
export { CurrencyModule } from './currency.module';
