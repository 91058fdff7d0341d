import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-inspiration', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class InspirationTabComponent {}
