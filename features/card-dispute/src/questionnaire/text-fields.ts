import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  Directive,
  type ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import type { PageElementModel } from '@tx-q7700/forms';
import { KitFormField, KitInput, Overlays } from '@tx-q7700/kit';
import { RegexInputDirective } from './regex-input.directive';
import type { TextFieldInstance } from './text-field-instance';

interface TextModel extends PageElementModel {
  label: string;
  inputType?: string;
}

/** The common part of the fields with one line and with several lines. */
@Directive()
abstract class TextElement {
  private readonly overlays = inject(Overlays);
  private readonly texts = inject(TranslateService);

  readonly model = input.required<TextModel>();
  readonly instance = input.required<TextFieldInstance>();

  protected readonly field = viewChild.required<ElementRef<HTMLElement>>('field');
  protected readonly hasRemoved = signal(false);
  protected readonly message = computed(() => (this.hasRemoved() ? this.instance().errorMessage : ''));

  constructor() {
    afterNextRender(() => {
      const field = this.field().nativeElement;
      // Focuses the first field of the page, but never takes the focus from another text field.
      if (!field.ownerDocument.activeElement?.matches('input, textarea')) field.focus({ preventScroll: true });
    });
  }

  protected showPasteWarning(): void {
    void this.overlays.showToast({
      message: this.texts.instant('removal-of-special-characters-upon-fields.message'),
      messageType: 'warning',
      durationInMs: 5000,
    });
  }
}

@Component({
  selector: 'card-dispute-custom-input-field',
  imports: [KitFormField, KitInput, ReactiveFormsModule, RegexInputDirective],
  template: `
    <kit-form-field [label]="model().label" [message]="message()" [counter]="instance().maxLength !== undefined">
      <input
        #field
        kitInput
        cardDisputeRegexInput
        [type]="model().inputType ?? 'text'"
        [formControl]="instance().formControl"
        [attr.maxlength]="instance().maxLength ?? 1000000"
        [regexInstance]="instance().regexPattern"
        (specialCharactersEmitter)="hasRemoved.set(true)"
        (specialCharactersPasteEmitter)="showPasteWarning()"
      />
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomInputFieldComponent extends TextElement {}

@Component({
  selector: 'card-dispute-custom-textarea-field',
  imports: [KitFormField, KitInput, ReactiveFormsModule, RegexInputDirective],
  template: `
    <kit-form-field [label]="model().label" [message]="message()" [counter]="instance().maxLength !== undefined">
      <textarea
        #field
        kitInput
        cardDisputeRegexInput
        [rows]="instance().numberOfRows"
        [formControl]="instance().formControl"
        [attr.maxlength]="instance().maxLength ?? 1000000"
        [regexInstance]="instance().regexPattern"
        (specialCharactersEmitter)="hasRemoved.set(true)"
        (specialCharactersPasteEmitter)="showPasteWarning()"
      ></textarea>
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomTextareaFieldComponent extends TextElement {}
