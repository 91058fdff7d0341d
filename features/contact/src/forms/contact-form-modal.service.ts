import { inject, Injectable } from '@angular/core';
import { Overlays } from '@tx-q7700/kit';
import type { ContactFormProps } from './contact-form.adapter';

@Injectable({ providedIn: 'root' })
export class ContactFormModalService {
  private readonly overlays = inject(Overlays);

  /** Settles when the customer can write. */
  async openContactFormModal(componentProps: ContactFormProps): Promise<void> {
    const { ContactFormComponent } = await import('./contact-form.component');
    await this.overlays.showModal({ component: ContactFormComponent, componentProps, customHeight: '745px' }).presented;
  }
}
