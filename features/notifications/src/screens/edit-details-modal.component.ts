/*
 * Lets the customer edit a copy of a details page's sections. The page comes from the store by its
 * key, and its sections are set as the active sections. The fields and switches change those
 * through actions, and save() checks them before it sends them off. Closing the modal with unsaved
 * changes brings up a question first.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, effect, inject, untracked } from '@angular/core';
import { Store } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { type DismissAnswer, KitButton, KitFooter, KitTitle, ModalRef, Overlays } from '@tx-q7700/kit';
import { DetailsSectionsValidator } from '../settings/details-sections-validator';
import { NotificationSettingsActions, NotificationSettingsSelectors } from '../settings/notification-settings.store';
import { DetailSectionComponent } from './detail-section.component';
import { FootnoteComponent } from './footnote.component';

/**
 * The modal's componentProps have this shape. With key "a" and subKey "b" the modal shows page
 * "b"; without a subKey, or with an empty one, it shows "a".
 */
export interface DetailsPageKeys {
  /** The key of the details page, or of the page that leads to it. */
  readonly key: string;
  /** The key of the details page, if another page leads to it. */
  readonly subKey?: string;
}

/** The modal in which the customer changes notification settings and saves them. */
@Component({
  selector: 'nfs-edit-details-modal',
  imports: [DetailSectionComponent, FootnoteComponent, KitButton, KitFooter, KitTitle],
  host: { class: 'kit-stack' },
  template: `
    <kit-title>{{ page()?.pageTitle }}</kit-title>
    @if (page(); as page) {
      @if (page.title || page.description || page.subtitle) {
        <div class="kit-text-sm">
          @if (page.title; as title) {
            <h2>{{ title }}</h2>
          }
          @if (page.description; as description) {
            <p>{{ description }}</p>
          }
          @if (page.subtitle; as subtitle) {
            <p class="kit-muted">{{ subtitle }}</p>
          }
        </div>
      }
      @for (section of sections(); track $index) {
        @if (section) {
          <nfs-detail-section [section]="section" />
        }
      }
      @if (page.footer; as footer) {
        <nfs-footnote [footnote]="footer" />
      }
      <kit-footer>
        <button kitButton data-testid="save" [class.is-busy]="isSaving()" (click)="save(page.postUrl)">
          {{ page.buttonText }}
        </button>
      </kit-footer>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditDetailsModalComponent {
  private readonly overlays = inject(Overlays);
  private readonly store = inject(Store);
  private readonly translate = inject(TranslateService);
  private readonly modal = inject(ModalRef);
  /**
   * Fields are set from top to bottom, so this line must stay below modal and above page, which
   * uses the keys.
   */
  private readonly keys = this.modal.componentProps as DetailsPageKeys;
  protected readonly page = this.store.selectSignal(
    NotificationSettingsSelectors.getPage(this.keys.subKey || this.keys.key, 'DETAILS_PAGE'),
  );
  protected readonly isSaving = this.store.selectSignal(NotificationSettingsSelectors.isSaving);
  protected readonly sections = this.store.selectSignal(NotificationSettingsSelectors.getActiveSections);
  private readonly hasChanges = this.store.selectSignal(NotificationSettingsSelectors.hasChanges);

  constructor() {
    // The modal asks this function before it closes, so the answer depends on the changes at that
    // moment.
    this.modal.canDismiss = () => this.canDismiss();
    // Active sections are shared in the store, so those of an earlier modal must go before this
    // page's sections are set.
    this.store.dispatch(NotificationSettingsActions.clearActiveSections());
    // Runs again when the page changes, for example after loading. Sections with unsaved changes
    // are kept, or a reload would overwrite the customer's input. Because of untracked, a change
    // of hasChanges alone doesn't start the effect again.
    effect(() => {
      const sections = this.page()?.sections ?? [];
      untracked(() => {
        if (!this.hasChanges()) this.store.dispatch(NotificationSettingsActions.setActiveSections({ sections }));
      });
    });
    effect(() => void (this.isSaving() ? this.overlays.showLoadingOverlay() : this.overlays.hideLoadingOverlay()));
    // The effect above stops with the component, so an overlay that is still showing must be
    // hidden here.
    inject(DestroyRef).onDestroy(() => void this.overlays.hideLoadingOverlay());
  }

  protected save(postUrl = ''): void {
    // While saving, the button only gets a class and can still be clicked. This check stops a
    // second request.
    if (this.isSaving()) return;
    const updatedSections = this.sections();
    const errors = DetailsSectionsValidator.validateActiveSections(updatedSections);
    // Either the errors go to the store, where the fields read them, or the sections are saved. A
    // failed check therefore sends nothing to postUrl.
    this.store.dispatch(
      errors
        ? NotificationSettingsActions.setActiveSectionsErrors({ errors })
        : NotificationSettingsActions.saveActiveSections({ postUrl, updatedSections }),
    );
  }

  private canDismiss(): DismissAnswer {
    const text = (key: string) => this.translate.instant(key) as string;
    // True lets the modal close at once. With changes, the texts for a question are returned
    // instead.
    return this.hasChanges()
      ? {
          title: text('settings.leave.title'),
          message: text('settings.leave.message'),
          okBtn: text('settings.leave.ok'),
          cancelBtn: text('settings.leave.cancel'),
        }
      : true;
  }
}
