/*
 * Shows the mock users that can be chosen, grouped by user id and filtered by feature. The list
 * from MockUserFinderService is read and grouped once, when the component is created. From then on
 * the signals do the work: the segment index determines the feature, and the feature determines
 * the shown groups. The chosen feature and user are also stored through the service, so the page
 * opens with them next time.
 */
import { KeyValuePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { KitButton, KitCard, KitFooter, KitPage, KitSegments } from '@tx-q7700/kit';
import { DEFAULT_MOCK_USER_ID, type MockUser, MockUserFinderService } from './mock-user-finder.service';

/** A mock user, with the descriptions of all answers that are special for him. */
interface MockUserGroup {
  readonly userid: string;
  /** Descriptions by feature key. Empty if a folder has answers for the user, but no description. */
  readonly scenarioes: Record<string, string[]>;
}

const ALL = 'all';

@Component({
  selector: 'tmq-mock-user-picker',
  imports: [KeyValuePipe, KitButton, KitCard, KitFooter, KitPage, KitSegments, TranslatePipe],
  templateUrl: './mock-user-picker.component.html',
  styleUrl: './mock-user-picker.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MockUserPickerComponent {
  private readonly mockUsers = inject(MockUserFinderService);
  private readonly groups = groupByUser(this.mockUsers.getMockUsersFromAllFeatures());

  /**
   * A feature gets a segment only if some group has an entry for it. One that offers nothing but
   * default answers without a description is left out.
   */
  private readonly features = [...new Set(this.groups.flatMap(({ scenarioes }) => Object.keys(scenarioes)))].sort();
  private readonly allFeatures = toSignal<string>(inject(TranslateService).stream('mock.allFeatures'));
  protected readonly segments = computed(() => [
    { id: ALL, text: this.allFeatures() ?? '' },
    ...this.features.map((feature) => ({ id: feature, text: feature })),
  ]);
  /**
   * Index 0 is "all", so the features start at 1. For "all", or a stored feature that no longer
   * has users, indexOf gives -1 and the sum is 0.
   */
  protected readonly segmentIndex = signal(this.features.indexOf(this.mockUsers.getSelectedFeatureSegment()) + 1);
  protected readonly feature = computed(() => this.features[this.segmentIndex() - 1] ?? ALL);
  protected readonly activeUserId = signal(this.mockUsers.getActiveMockUserId());

  protected readonly shownGroups = computed(() => {
    const feature = this.feature();
    if (feature === ALL) return this.groups;
    // An empty list of descriptions is truthy, so users without a description stay visible. The
    // copies contain only the selected feature's descriptions and leave the full groups untouched.
    return this.groups
      .filter(({ scenarioes }) => scenarioes[feature])
      .map(({ userid, scenarioes }) => ({ userid, scenarioes: { [feature]: scenarioes[feature] } }));
  });

  /**
   * Only stores the choice for the next visit. What is shown now follows from `segmentIndex`.
   */
  protected onFeatureSelect(feature: string): void {
    this.mockUsers.setSelectedFeatureSegment(feature);
  }

  protected onUserSelect({ userid }: MockUserGroup): void {
    this.mockUsers.setActiveMockUserId(userid);
    // Storage doesn't notify anybody, so the signal has to be set as well to mark the new user.
    this.activeUserId.set(userid);
  }
}

function groupByUser(users: readonly MockUser[]): MockUserGroup[] {
  const groups = new Map<string, MockUserGroup>();
  for (const { userid, feature, mockInfo } of users) {
    if (!userid) continue; // without a name the user can't be chosen
    const group = groups.get(userid) ?? { userid, scenarioes: {} };
    groups.set(userid, group);
    // The default user gets an entry only where there is a description, otherwise he would appear
    // under every feature. Other users get at least an empty list, and `??=` keeps descriptions
    // that were collected earlier.
    if (mockInfo?.description) (group.scenarioes[feature] ??= []).push(mockInfo.description);
    else if (userid !== DEFAULT_MOCK_USER_ID) group.scenarioes[feature] ??= [];
  }
  return [...groups.values()];
}
