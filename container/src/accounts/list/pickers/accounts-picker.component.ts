/*
 * Connects the picker's inputs and event handlers to an AccountsPickerPresenter, which holds the
 * selection and the logic for saving. The presenter is built from the input streams in ngOnInit,
 * gets each selection and the save request from the handlers, and is destroyed together with the
 * component.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Input, type OnDestroy, type OnInit } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitButton, KitEmptyState, KitFooter, KitTitle, Overlays } from '@tx-q7700/kit';
import { EMPTY, type Observable, of } from 'rxjs';
import { SpinnerWrapperComponent } from '../../../core';
import { AccountsPickerCardComponent } from './accounts-picker-card.component';
import { type AccountSelected, AccountsPickerPresenter, type OfferedAccount } from './accounts-picker.presenter';

/** Lets the customer choose several accounts; closes with their ids. */
@Component({
  selector: 'tmq-accounts-picker',
  imports: [
    AccountsPickerCardComponent,
    AsyncPipe,
    KitButton,
    KitEmptyState,
    KitFooter,
    KitTitle,
    SpinnerWrapperComponent,
    TranslatePipe,
  ],
  templateUrl: './accounts-picker.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountsPickerComponent implements OnInit, OnDestroy {
  private readonly overlays = inject(Overlays);
  private readonly translate = inject(TranslateService);

  // The opener sets these streams once, and they must last as long as the picker.
  @Input() accounts: Observable<readonly OfferedAccount[] | null | undefined> = EMPTY;
  /**
   * With these defaults an opener may set only the accounts: the picker is then not loading and
   * has no error.
   */
  @Input() loading: Observable<boolean> = of(false);
  @Input() error: Observable<unknown> = of(null);
  @Input() title = '';
  /**
   * Unset until ngOnInit has run.
   */
  protected presenter!: AccountsPickerPresenter;

  ngOnInit(): void {
    // Inputs aren't set yet while the constructor runs, so a presenter created there would get the
    // default streams.
    this.presenter = new AccountsPickerPresenter(
      this.overlays,
      this.translate,
      this.accounts,
      this.loading,
      this.error,
    );
  }

  ngOnDestroy(): void {
    // The presenter subscribes to the accounts itself, so that subscription would otherwise
    // outlive the picker for as long as the stream does.
    this.presenter.destroy();
  }

  protected onAccountSelected(event: AccountSelected): void {
    this.presenter.onAccountSelected(event);
  }

  protected onSave(): void {
    void this.presenter.onSave();
  }
}
