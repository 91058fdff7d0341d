/*
 * Opens the edit modal for a details page. The keys travel as componentProps, which the modal
 * reads from its ModalRef when it's created.
 */
import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import { type DetailsPageKeys, EditDetailsModalComponent } from './edit-details-modal.component';

@Injectable({ providedIn: 'root' })
export class EditDetailsModalService {
  private readonly overlays = inject(Overlays);

  showModal({ key, subKey }: DetailsPageKeys): void {
    this.overlays.showModal({
      component: EditDetailsModalComponent,
      flavor: 'modal',
      componentProps: { key, subKey },
    });
  }
}
