import { ChangeDetectionStrategy, Component } from '@angular/core';

/** The page inside the transfer modal. */
@Component({ selector: 'tmq-transfer-and-paybill', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class TransferAndPaybillComponent {}
