/*
 * Shows the saved recipients and reports presses, the typed name and the state of the checkbox to
 * the parent through outputs. The list, the errors and the wish to reset come in as inputs, and
 * the parent does the validating and saving. Deletion is the exception: after a question it goes
 * straight to the store as an action.
 */
import {
  ChangeDetectionStrategy,
  Component,
  effect,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonCheckbox } from '@ionic/angular';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { IfFeatureEnabledDirective, TelemetryService } from '@tx-q7700/corvelle-sdk';
import { KitButton, KitCard, KitFormField, KitIcon, KitInput, KitItem, KitSectionHeader } from '@tx-q7700/kit';
import { deleteSavedRecipientRequest, type SavedRecipient } from '../contract';
import { injectDeletionQuestion } from './ask-before-deletion';

/** The list of saved recipients, and the field for the name under which a new one is saved. */
@Component({
  selector: 'tmq-saved-recipients',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    IfFeatureEnabledDirective,
    IonCheckbox,
    KitButton,
    KitCard,
    KitFormField,
    KitIcon,
    KitInput,
    KitItem,
    KitSectionHeader,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  host: { class: 'kit-stack' },
  templateUrl: './saved-recipients.component.html',
  styles: `
    .hint {
      margin-bottom: var(--kit-space-xs);
    }
    .name {
      padding: 0 var(--kit-inset) var(--kit-space-xs);
    }
  `,
})
export class SavedRecipientsComponent {
  private readonly askBeforeDeletion = injectDeletionQuestion();
  private readonly store = inject(Store);
  private readonly telemetry = inject(TelemetryService);
  private readonly nameField = viewChild<ElementRef<HTMLInputElement>>('nameField');

  /** Null until they have been loaded. */
  readonly savedRecipients = input<readonly SavedRecipient[] | null>(null);
  /** The id of the recipient that is already chosen. */
  readonly preselectedSavedRecipientId = input<string | null>();
  readonly hideSaveRecipientCheckbox = input(false);
  readonly saveRecipientNameError = input(false);
  readonly saveRecipientNameErrorMsgKey = input('');
  readonly resetSaveRecipientCheckbox = input(false);

  readonly selectedSavedRecipient = output<SavedRecipient>();
  readonly saveRecipientNameInput = output<string | null>();
  readonly checkedSaveRecipientCheckbox = output<boolean>();
  /** Emits "focusOut", and an empty string a moment later. */
  readonly saveRecipientNameFocusOut = output<string>();

  protected readonly showSaveRecipientNameInput = signal(false);
  protected readonly saveRecipient = new FormControl<string | null>(null, Validators.required);
  /**
   * Follows the input but can also be overwritten here, so that unticking the checkbox hides the
   * error at once. An overwritten value lasts until the input changes.
   */
  protected readonly hasNameError = linkedSignal(this.saveRecipientNameError);
  protected readonly nameErrorKey = linkedSignal(this.saveRecipientNameErrorMsgKey);

  constructor() {
    this.saveRecipient.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((value) => this.saveRecipientNameInput.emit(value));
    // Runs when the input changes and acts on true, so the parent has to return to false before it
    // can reset again. `untracked` keeps signals read during the reset from becoming triggers of
    // this effect.
    effect(() => {
      if (this.resetSaveRecipientCheckbox()) untracked(() => this.checkedChangeSaveRecipientCheckbox(false));
    });
  }

  protected checkedChangeSaveRecipientCheckbox(isChecked: boolean): void {
    // A typed name is emptied on ticking as well as on unticking. `setValue` also emits through
    // `valueChanges`, so the parent receives the empty name before it hears about the checkbox.
    if (this.saveRecipient.dirty) this.saveRecipient.setValue('');
    this.showSaveRecipientNameInput.set(isChecked);
    if (isChecked) this.focusRecipientNameAndScrollIntoView();
    else {
      this.hasNameError.set(false);
      this.nameErrorKey.set('');
    }
    this.checkedSaveRecipientCheckbox.emit(isChecked);
  }

  /** Waits until the field has been rendered before it sets the focus. */
  focusRecipientNameAndScrollIntoView(): void {
    setTimeout(() => this.nameField()?.nativeElement.focus());
  }

  protected onSaveRecipientFocusOut(): void {
    // The empty string in between makes a second "focusOut" a new value again. A receiver that
    // stores the last value in a signal would otherwise see no change.
    this.saveRecipientNameFocusOut.emit('focusOut');
    setTimeout(() => this.saveRecipientNameFocusOut.emit(''), 1);
  }

  protected onSelectSavedRecipient(recipient: SavedRecipient): void {
    this.selectedSavedRecipient.emit(recipient);
    this.telemetry.trackUserAction({ type: 'cx2_transfer_select_saved_recipient' });
  }

  protected async onDeleteSavedRecipient(event: Event, savedRecipient: SavedRecipient): Promise<void> {
    // Must come before the `await`: by the time the customer answers, the event would have reached
    // the row and selected the recipient.
    event.stopPropagation();
    if (await this.askBeforeDeletion(savedRecipient))
      this.store.dispatch(deleteSavedRecipientRequest({ savedRecipient }));
  }
}
