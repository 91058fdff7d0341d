/*
 * Opens the contact form in a modal and loads its component only on demand. The adapter is
 * imported only for a type, so this service does not pull the form's code into its own bundle. If
 * `unlessCustomerLeft` yields nothing, no modal is shown.
 */
import { inject, Injectable } from '@angular/core';
import { PressService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import type { ContactFormProps } from './contact-form.adapter';

@Injectable({ providedIn: 'root' })
export class ContactFormModalService {
  private readonly overlays = inject(Overlays);
  private readonly presses = inject(PressService);

  /** Resolves when the form is open. */
  async openContactFormModal(componentProps: ContactFormProps): Promise<void> {
    const form = await this.presses.unlessCustomerLeft(import('./contact-form.component'));
    if (!form) return;
    const component = form.ContactFormComponent;
    await this.overlays.showModal({ component, componentProps, customHeight: '745px' }).presented;
  }
}
