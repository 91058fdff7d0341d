export { CurrencyModule } from './currency.module';
