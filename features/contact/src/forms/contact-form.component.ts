/*
 * Renders a contact form inside its modal and hands every action to the adapter. `vm` decides
 * which of three views appears: the questions, the receipt or the error. Sending passes the form's
 * value and type to `submitForm`; the adapter then changes the state, and the view follows. The
 * component provides the adapter itself, so each open form has its own state and answers. The
 * answers outlast a switch of views because the inputs are destroyed but the `FormGroup` is not.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { KitButton, KitFooter, KitLoadingOverlay, KitNext, KitTitle } from '@tx-q7700/kit';
import { ActiveView, ContactFormAdapter } from './contact-form.adapter';
import { ContactFormErrorComponent } from './contact-form-error.component';
import { ContactFormReceiptComponent } from './contact-form-receipt.component';
import { GenericInputComponent } from './generic-input.component';

/** The form for feedback on the bank's apps, or for a question to support. */
@Component({
  selector: 'contact-contact-form',
  imports: [
    ContactFormErrorComponent,
    ContactFormReceiptComponent,
    GenericInputComponent,
    KitButton,
    KitFooter,
    KitLoadingOverlay,
    KitNext,
    KitTitle,
    TranslatePipe,
  ],
  providers: [ContactFormAdapter],
  template: `
    <kit-title>{{ vm().titleLabel | translate }}</kit-title>
    <kit-loading-overlay [isLoading]="vm().loading">
      @switch (vm().activeView) {
        @case (ActiveView.FORM) {
          <div class="kit-stack">
            <p class="kit-pre-line">{{ vm().description | translate }}</p>
            @for (input of vm().formInputs; track input.key) {
              <contact-generic-input [input]="input" [form]="form()" />
            }
          </div>
          <kit-footer>
            <button kitButton data-testid="send" [kitNext]="form()" [disabled]="vm().loading" (next)="submit()">
              {{ 'inbox.contact-form.submit-btn' | translate }}
            </button>
          </kit-footer>
        }
        @case (ActiveView.RECEIPT) {
          @if (vm().receiptInformation; as receipt) {
            <contact-form-receipt [receiptInformation]="receipt" (closeBtnClicked)="adapter.closeModal()" />
          }
        }
        @case (ActiveView.ERROR) {
          <contact-form-error
            [contactFormType]="vm().formType"
            [isUnknown]="vm().isUnknown"
            (closeBtnClicked)="adapter.setActiveView(ActiveView.FORM)"
          />
        }
      }
    </kit-loading-overlay>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactFormComponent {
  protected readonly adapter = inject(ContactFormAdapter);
  /**
   * Both streams emit on subscription, one from a `BehaviorSubject` and the other from `of`.
   * `requireSync` demands this and throws without a first value; in return the signals are never
   * undefined.
   */
  protected readonly vm = toSignal(this.adapter.vm$, { requireSync: true });
  protected readonly form = toSignal(this.adapter.formGroup$, { requireSync: true });
  protected readonly ActiveView = ActiveView;

  protected submit(): void {
    void this.adapter.submitForm(this.form().value as Record<string, unknown>, this.vm().formType);
  }
}
