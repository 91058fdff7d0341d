import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'cx3-trading-access-select-class-for-quiz',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TradingAccessSelectClassForQuizComponent {}
