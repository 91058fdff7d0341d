import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-trading-access-quiz-help', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class TradingAccessQuizHelpComponent {}
