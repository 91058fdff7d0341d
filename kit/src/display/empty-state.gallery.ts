/*
 * Shows `KitEmptyState` with text alone, with a button to try again, and outside a card. Only the
 * second one changes: its button calls `load`, which puts a spinner in its place for a second and
 * then creates the state anew. That also exercises the return of the focus, which goes by the text
 * of the button.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { KitIcon } from '../icons';
import { KitButton } from './button';
import { KitCard } from './card';
import { KitEmptyState } from './empty-state';
import { KitSpinner } from './spinner';

export const title = 'Empty state';

/**
 * The button to try again is passed in as content. Nothing listens to `retry`, so the component
 * adds no button of its own and doesn't get the role "alert".
 */
@Component({
  selector: 'kit-empty-state-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitEmptyState, KitIcon, KitSpinner],
  template: `
    <div class="kit-columns">
      <kit-card>
        <kit-empty-state
          iconName="calendar"
          title="Ingen regninger på vej"
          subtitle="Når der kommer en, ser du den her to uger før."
        />
      </kit-card>
      <kit-card>
        @if (isLoading()) {
          <kit-spinner />
        } @else {
          <kit-empty-state
            iconName="warning"
            themeColor="warning"
            title="Vi kan ikke hente dine betalinger"
            subtitle="De bliver stadig betalt til tiden."
          >
            <button kitButton attentionLevel="2" (click)="load()"><kit-icon name="update" />Prøv igen</button>
          </kit-empty-state>
        }
      </kit-card>
      <kit-empty-state
        iconName="inbox-outline"
        title="Ingen beskeder"
        subtitle="Skriv til din rådgiver, så svarer hun her."
      >
        <button kitButton>Skriv en besked</button>
      </kit-empty-state>
    </div>
  `,
})
export default class EmptyStateGallery {
  protected readonly isLoading = signal(false);

  /** Each attempt fails again, so that the state stays visible. */
  protected load(): void {
    // Takes the button away while the timer runs, so that attempts don't overlap.
    this.isLoading.set(true);
    setTimeout(() => this.isLoading.set(false), 1000);
  }
}
