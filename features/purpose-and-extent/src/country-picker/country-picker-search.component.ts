import { ChangeDetectionStrategy, Component, type ElementRef, viewChild } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { KitFormField, KitIcon, KitInput } from '@tx-q7700/kit';
import { delay, distinctUntilChanged, EMPTY, of, Subject, switchMap } from 'rxjs';
import { CountryPickerTranslatePipe } from './country-picker-translate.pipe';

const PAUSE_MS = 300;

/** A search field. Emits the text when the customer has stopped typing. */
@Component({
  selector: 'cvx-country-picker-search',
  imports: [CountryPickerTranslatePipe, KitFormField, KitIcon, KitInput],
  template: `
    <kit-form-field>
      <kit-icon slot="prefix" name="search" />
      <input
        #field
        kitInput
        type="search"
        enterkeyhint="search"
        [attr.aria-label]="'search' | translate"
        [placeholder]="'search' | translate"
        (input)="search($event)"
        (click)="search($event)"
      />
    </kit-form-field>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryPickerSearchComponent {
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  /**
   * Undefined if the text was set by `query`. That cancels a waiting search, and lets the customer search for the same
   * text again.
   */
  private readonly texts = new Subject<string | undefined>();

  readonly onSearch = outputFromObservable(
    this.texts.pipe(
      distinctUntilChanged(),
      switchMap((text) => (text === undefined ? EMPTY : of(text).pipe(delay(PAUSE_MS)))),
    ),
  );

  set query(text: string) {
    this.field().nativeElement.value = text;
    this.texts.next(undefined);
  }

  /** Typing starts a search. A click into the field, or on its clear button, shows all countries again. */
  protected search(event: Event): void {
    this.texts.next(event instanceof InputEvent ? this.field().nativeElement.value : '');
  }
}
