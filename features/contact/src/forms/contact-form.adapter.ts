/*
 * Holds the state of one open contact form and sends its answers. The constructor reads the
 * modal's props, has the factory describe the form, and builds one control for each question.
 * After that, `patch` puts every change into `state$`, and the template follows through `vm$`:
 * FORM leads to RECEIPT or ERROR, and ERROR back to FORM. The `FormGroup` is created once and
 * lives outside that state, so switching views does not reset the answers.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { Orders } from '@tx-q7700/corvelle-sdk';
import { type DismissAnswer, ModalRef } from '@tx-q7700/kit';
import { BehaviorSubject, type Observable, of } from 'rxjs';
import { discardQuestion } from '../shared/discard-question';
import type { ContactFormType, FormInput, ReceiptInformation } from './contact-form';
import { ContactFormFactory } from './contact-form.factory';
import { ContactFormService } from './contact-form.service';

export enum ActiveView {
  FORM,
  RECEIPT,
  ERROR,
}

interface ContactFormState {
  readonly activeView: ActiveView;
  readonly formType: ContactFormType;
  readonly loading: boolean;
  /** The answer to the last attempt was lost. */
  readonly isUnknown: boolean;
  readonly titleLabel: string;
  readonly description: string;
  readonly receiptInformation?: ReceiptInformation;
  readonly formInputs: readonly FormInput[];
}

export interface ContactFormProps {
  readonly type: ContactFormType;
  /** A translation key. */
  readonly topic?: string;
}

type FormData = Readonly<Record<string, unknown>>;

/** State and actions of an open form. The customer's answers are kept after a failure. */
@Injectable()
export class ContactFormAdapter {
  private readonly modal = inject(ModalRef);
  private readonly orders = inject(Orders);
  private readonly service = inject(ContactFormService);
  private readonly translate = inject(TranslateService);
  private readonly form: FormGroup;
  private readonly state$: BehaviorSubject<ContactFormState>;

  readonly vm$: Observable<ContactFormState>;
  readonly formGroup$: Observable<FormGroup>;

  constructor() {
    const { type, topic } = this.modal.componentProps as ContactFormProps;
    // The dropdown's options are translated texts and not keys, so the topic has to be translated
    // too in order to match one of them, for example `Housing`.
    const topicText = topic ? (this.translate.instant(topic) as string) : undefined;
    const { title, description, receipt, formInputs } = inject(ContactFormFactory).getContactForm(type, topicText);
    this.state$ = new BehaviorSubject<ContactFormState>({
      activeView: ActiveView.FORM,
      formType: type,
      loading: false,
      isUnknown: false,
      titleLabel: title,
      description,
      receiptInformation: receipt,
      formInputs,
    });
    this.vm$ = this.state$.asObservable();
    this.form = new FormGroup(
      Object.fromEntries(formInputs.map(({ key, value, validators }) => [key, new FormControl(value, validators)])),
    );
    this.formGroup$ = of(this.form);
    this.modal.canDismiss = () => this.canDismiss();
  }

  /**
   * Loading is set before the order is placed, which disables the send button until the outcome is
   * there. The final patch ends loading and changes the view in one step, so the form is not shown
   * ready to send in between.
   */
  async submitForm(formData: FormData, formType: ContactFormType): Promise<void> {
    this.patch({ loading: true });
    const name = this.translate.instant('inbox.shared.order') as string;
    const { outcome, error } = await this.orders.place({ name, about: 'contact form', change: formData }, ({ send }) =>
      send(this.service.submitForm(formData, formType)),
    );
    // A rejected device call brings no `HttpErrorResponse`, so `isUnknown` becomes false. A 502
    // does bring one, and with the outcome `unknown` the customer reads that the result is not
    // known.
    this.patch({
      loading: false,
      activeView: outcome === 'done' ? ActiveView.RECEIPT : ActiveView.ERROR,
      // Any other error occurred before the form was sent.
      isUnknown: outcome === 'unknown' && error instanceof HttpErrorResponse,
    });
  }

  setActiveView(activeView: ActiveView): void {
    this.patch({ activeView });
  }

  closeModal(): void {
    void this.modal.close();
  }

  /** Asks before the form is closed, so that the text is not lost by accident. */
  private canDismiss(): DismissAnswer {
    // Only the description counts: a chosen topic alone closes without a question. On the receipt
    // the text is still in the form but has been sent, so the view is checked as well.
    const isWritten = this.state$.value.activeView !== ActiveView.RECEIPT && !!this.form.get('description')?.value;
    return isWritten ? discardQuestion(this.translate) : true;
  }

  private patch(change: Partial<ContactFormState>): void {
    this.state$.next({ ...this.state$.value, ...change });
  }
}
