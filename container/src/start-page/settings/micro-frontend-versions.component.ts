/*
 * Renders the injected applications sorted by package name. The version is in the markup twice and
 * the styles show one of them: below the name up to a width of 500px, at the end of the row from
 * 501px.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { KitCard, KitItem } from '@tx-q7700/kit';
import { MICRO_FRONTENDS } from '../../core/contract';

/** For testers: lists the feature applications of this release with their versions. */
@Component({
  selector: 'tmq-micro-frontend-versions',
  imports: [KitCard, KitItem],
  template: `
    <kit-card>
      @for (application of microFrontends; track application.packageName) {
        <kit-item>
          <h3>{{ application.packageName }}</h3>
          <p class="narrow">{{ application.version }}</p>
          <span slot="end" class="wide">{{ application.version }}</span>
        </kit-item>
      }
    </kit-card>
  `,
  styles: `
    .wide {
      display: none;
    }
    @media (min-width: 501px) {
      .wide {
        display: inline;
      }
      .narrow {
        display: none;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MicroFrontendVersionsComponent {
  /**
   * Sorts a copy, because sort works in place and the injected array is shared with other users of
   * the token.
   */
  protected readonly microFrontends = [...inject(MICRO_FRONTENDS)].sort((one, other) =>
    one.packageName.localeCompare(other.packageName),
  );
}
