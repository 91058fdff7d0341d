import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'cx3-edit-trade-modal', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class EditTradeModalComponent {}
