import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitIcon } from '../icons';
import { KitButton } from './button';
import { KitCard } from './card';
import { KitEmptyState } from './empty-state';

export const title = 'Empty state';

@Component({
  selector: 'kit-empty-state-gallery',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [KitButton, KitCard, KitEmptyState, KitIcon],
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
        <kit-empty-state
          iconName="warning"
          themeColor="warning"
          title="Vi kan ikke hente dine betalinger"
          subtitle="De bliver stadig betalt til tiden."
        >
          <button kitButton attentionLevel="2"><kit-icon name="update" />Prøv igen</button>
        </kit-empty-state>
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
export default class EmptyStateGallery {}
