/*
 * Leads from the dialog for the name to the page of the new list. The name goes through
 * `FavoriteChanges`, which also reports errors, so this service just decides what follows the
 * outcome. The caller passes in its own way to load again.
 */
import { inject, Injectable } from '@angular/core';
import { InvestmentModalsService, NavigationService, TrackService, type TrackTag, TrackUserAction } from '../shell';
import { InfoService } from '../gateway';
import { FavoriteChanges } from './favorite-changes.service';

/**
 * Asks for a name, creates the list and opens it. If the list can't be opened, calls `loadAgain`, because it may exist
 * anyway.
 */
@Injectable({ providedIn: 'root' })
export class CreateFavoriteListService {
  private readonly changes = inject(FavoriteChanges);
  private readonly info = inject(InfoService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly tracking = inject(TrackService);

  createNewList(tag: TrackTag, loadAgain: () => void): void {
    this.modals.showModal<string>('FAVORITES_CREATE_LIST', {
      // Without a name, or with an empty one, nothing is saved and `loadAgain` isn't called.
      onCloseCallback: (name) => {
        if (name) void this.save(name, tag, loadAgain);
      },
    });
  }

  private async save(name: string, tag: TrackTag, loadAgain: () => void): Promise<void> {
    const { outcome, answer, wasShownElsewhere } = await this.changes.save(this.info.saveNewList(name), {
      create: name,
    });
    if (outcome !== 'done') return loadAgain();
    // Tracked as soon as the save is done, even if the answer has no id to navigate to.
    this.tracking.track(TrackUserAction.CX3_CREATE_FAVORITE_LIST, { tag });
    if (!answer?.newFavoriteListId) return loadAgain();
    // If the outcome was shown elsewhere, the customer stays on the current page.
    if (!wasShownElsewhere) this.navigation.goToFavorites(answer.newFavoriteListId);
  }
}
