import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-investment-dictionary-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvestmentDictionaryModalComponent {}
