/*
 * Renders one row of a summary page and turns a click on it into navigation or a modal. The row's
 * texts come from the item input, and its empty texts are left out of the template. The target
 * page type decides the way on: details pages open in the modal service, other targets go through
 * the router.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { KitItem } from '@tx-q7700/kit';
import type { SummaryItem } from '../settings/records';
import { EditDetailsModalService } from './edit-details-modal.service';

/** Shows the value of a setting, and opens the page where it can be changed. */
@Component({
  selector: 'nfs-summary-item',
  imports: [KitItem],
  template: `
    <kit-item selectable disclosure="arrow-more" (click)="open()">
      {{ item().title }}
      @if (item().subtitle; as subtitle) {
        <p>{{ subtitle }}</p>
      }
      <div slot="end">
        @if (item().value; as value) {
          {{ value }}
        }
        @if (item().detail; as detail) {
          <p>{{ detail }}</p>
        }
      </div>
    </kit-item>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SummaryItemComponent {
  readonly item = input.required<SummaryItem>();

  private readonly details = inject(EditDetailsModalService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);

  protected open(): void {
    // A missing target key becomes an empty string, which the router takes as the empty URL.
    const { targetPageType, targetPageKey = '' } = this.item();
    // Read at the time of the click. With a key in the route, that key goes first and the target
    // becomes the subKey; without one, the target itself is the key.
    const pageKey = this.route.snapshot.paramMap.get('key');
    if (targetPageType !== 'DETAILS_PAGE') void this.router.navigateByUrl(targetPageKey);
    else if (pageKey) this.details.showModal({ key: pageKey, subKey: targetPageKey });
    else this.details.showModal({ key: targetPageKey });
  }
}
