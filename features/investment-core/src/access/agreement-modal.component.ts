import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-agreement-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class AgreementModalComponent {}
