import { ChangeDetectionStrategy, Component, computed, forwardRef, input, output, signal } from '@angular/core';
import { type ControlValueAccessor, NG_VALUE_ACCESSOR } from '@angular/forms';
import { MarkupPipe, UrlLinksPipe } from '@tx-q7700/corvelle-sdk';
import { KitOption } from '@tx-q7700/kit';
import { type ClickedChild, ClickOnChildDirective } from '../../core';
import { hasBox, type Permission, PermissionTextType } from '../contract';

const { HEADER, NOTE, TITLE, BODYTEXT, FOOTNOTE } = PermissionTextType.TypeEnum;
const order: readonly string[] = [HEADER, NOTE, TITLE, BODYTEXT, FOOTNOTE];

/**
 * Shows a question with the bank's texts. A question with a title is a card with a checkbox, and works as a form
 * control.
 */
@Component({
  selector: 'tmq-permission',
  imports: [ClickOnChildDirective, KitOption, MarkupPipe, UrlLinksPipe],
  providers: [{ provide: NG_VALUE_ACCESSOR, multi: true, useExisting: forwardRef(() => PermissionComponent) }],
  templateUrl: './permission.component.html',
  styleUrl: './permission.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PermissionComponent implements ControlValueAccessor {
  readonly permission = input.required<Permission>();
  readonly showHeader = input(true);
  readonly showTitle = input(true);
  /** A link in a text was pressed. It doesn't open by itself. */
  readonly childClick = output<ClickedChild>();

  protected readonly isCard = computed(() => hasBox(this.permission()));
  /** The answer in the form control. */
  protected readonly isChecked = signal(false);
  protected readonly isDisabled = signal(false);
  protected readonly texts = computed(() => {
    const { texts: all, title } = this.permission();
    const texts = all.filter(({ text }) => text);
    // If the question has no title, its first text is the label of the checkbox.
    if (this.isCard()) return title?.text ? [{ type: TITLE, text: title.text }, ...texts] : texts;
    return texts
      .filter(({ type }) => order.includes(type))
      .filter(({ type }) => (type === HEADER ? this.showHeader() : type !== TITLE || this.showTitle()))
      .sort((one, other) => order.indexOf(one.type) - order.indexOf(other.type));
  });
  private reportChange?: (answer: boolean) => void;

  writeValue(answer: boolean | null): void {
    this.isChecked.set(!!answer);
  }

  registerOnChange(reportChange: (answer: boolean) => void): void {
    this.reportChange = reportChange;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  registerOnTouched(): void {
    // Not needed, because nothing depends on whether the checkbox was touched.
  }

  protected onCheck(answer: boolean): void {
    this.isChecked.set(answer);
    this.reportChange?.(answer);
  }
}
