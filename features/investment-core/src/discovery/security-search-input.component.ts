/*
 * Turns the customer's typing into search queries and offers the types of security as chips. Text
 * flows from the form control through a debounce to `searchQueryChange`, while a second stream
 * combines the same text with focus and blur to decide whether the "one letter" error is visible.
 * The parent owns the list of types and the selected index; a chosen chip is only reported to it.
 * The length rule is exported, so that the search itself applies the same one.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { KitFormField, KitIcon, KitInput, KitSegments } from '@tx-q7700/kit';
import { combineLatest, debounceTime, distinctUntilChanged, map, Subject, tap } from 'rxjs';
import { EnvironmentService } from '../shell';
import type { PaperType } from '../gateway';

/** In milliseconds. */
export const DEBOUNCE_TIMEOUT = 500;
/** A single character would match nearly all securities. */
const SHORTEST_QUERY = 2;

/**
 * Spaces at the ends don't count: " a " has one character left and is invalid, "ab" is valid.
 */
export const isSearchQueryValid = (query: string): boolean => query.trim().length >= SHORTEST_QUERY;

/** The search field, with a filter by type of security. */
@Component({
  selector: 'cx3-security-search-input',
  imports: [AsyncPipe, KitFormField, KitIcon, KitInput, KitSegments, ReactiveFormsModule, TranslatePipe],
  template: `
    @let hasError = (hasOneLetterError$ | async) ?? false;
    <kit-form-field [hasError]="hasError" [message]="hasError ? ('paper-search.one-letter-error' | translate) : ''">
      <kit-icon slot="prefix" name="search" />
      <input
        #field
        kitInput
        type="search"
        enterkeyhint="search"
        [attr.aria-label]="'paper-search.placeholder' | translate"
        [placeholder]="'paper-search.placeholder' | translate"
        [formControl]="searchQueryControl"
        (focus)="onFocus(field)"
        (blur)="showErrors()"
        (keydown.enter)="hideSearchInput()"
      />
    </kit-form-field>
    @if (paperTypes().length > 0) {
      <kit-segments
        look="chips"
        [attr.aria-label]="'paper-search.paper-types' | translate"
        [items]="paperTypes()"
        [selectedIndex]="selectedPaperTypeIndex()"
        (segmentSelect)="paperTypeSelect.emit($event.id)"
      />
    }
  `,
  styles: ':host { display: grid; gap: 4px; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SecuritySearchInputComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly isPhone = inject(EnvironmentService).isPlatform('android', 'ios');
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  readonly paperTypes = input<readonly PaperType[]>([]);
  /** -1 if no type is selected. */
  readonly selectedPaperTypeIndex = input(-1);

  /**
   * The scrolling is requested for each change, before the debounce, and waits for the next frame.
   * The text goes out after 500 ms without a change, and only if it differs from the last one
   * sent: after "ab" was sent, typing "c" and deleting it within that time sends nothing.
   */
  protected readonly searchQueryControl = new FormControl('', { nonNullable: true });
  /** Emits the text when the customer stops typing. */
  readonly searchQueryChange = outputFromObservable(
    this.searchQueryControl.valueChanges.pipe(
      tap(() => requestAnimationFrame(() => this.host.scrollIntoView({ behavior: 'smooth', block: 'end' }))),
      debounceTime(DEBOUNCE_TIMEOUT),
      distinctUntilChanged(),
    ),
  );
  readonly paperTypeSelect = output<string | null>();

  private readonly showsErrors$ = new Subject<boolean>();
  /**
   * Emits nothing until there has been both a focus or blur and a change of the text, hence the
   * template's fallback to `false`.
   */
  protected readonly hasOneLetterError$ = combineLatest([
    this.showsErrors$.pipe(distinctUntilChanged()),
    this.searchQueryControl.valueChanges,
  ]).pipe(
    map(([showsErrors, query]) => {
      // Example: "a" and a blur give `true`. Typing on to "ab" calls `hideErrors`, which runs this
      // function again at once with `false`. Going back to "a" then gives `false` until the next
      // blur.
      const isTooShort = this.checkLength(query);
      // If the customer corrects the text, the error is shown again only after he has left the field.
      if (showsErrors && !isTooShort) this.hideErrors();
      return showsErrors && isTooShort;
    }),
  );

  protected onFocus(field: HTMLInputElement): void {
    if (this.isPhone) field.select();
    this.hideErrors();
  }

  protected showErrors(): void {
    this.showsErrors$.next(true);
  }

  protected hideErrors(): void {
    this.showsErrors$.next(false);
  }

  /** Removes the focus, which closes the keyboard, so that the results are visible. */
  protected hideSearchInput(): void {
    // The blur also triggers `showErrors`, so Enter after a single letter brings up the error. It
    // doesn't shorten the debounce.
    this.field().nativeElement.blur();
  }

  /**
   * An empty field is no error, but one that holds only spaces is, because its trimmed length is
   * 0.
   */
  private checkLength(query: string): boolean {
    return query !== '' && !isSearchQueryValid(query);
  }
}
