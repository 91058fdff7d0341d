export { CurrencyPipe } from './currency.pipe';
export { FocusDirective } from './focus.directive';
export { FooterComponent } from './footer.component';
export { HeaderComponent } from './header.component';
export { matches } from './matches';
export { SearchComponent } from './search.component';
export { stepController } from './step-controller';
