import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-trading-access-quiz-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class TradingAccessQuizModalComponent {}
