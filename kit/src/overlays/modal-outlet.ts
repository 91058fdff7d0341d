import { ChangeDetectionStrategy, Component } from '@angular/core';

/** Opens and closes the modal whose address stands in the outlet "modal". One in the root component of an application. */
@Component({ selector: 'kit-modal-outlet', changeDetection: ChangeDetectionStrategy.OnPush, template: '' })
export class KitModalOutlet {}
