import { inject, Injectable } from '@angular/core';
import { InvestmentModalsService, NavigationService, TrackService, type TrackTag, TrackUserAction } from '../shell';
import { InfoService } from '../gateway';
import { FavoriteChanges } from './favorite-changes.service';

/** Asks for a name, makes the list and opens it. After a failure the bank may have the list all the same: load again. */
@Injectable({ providedIn: 'root' })
export class CreateFavoriteListService {
  private readonly changes = inject(FavoriteChanges);
  private readonly info = inject(InfoService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly tracking = inject(TrackService);

  createNewList(tag: TrackTag, onFailure: () => void): void {
    this.modals.showModal<string>('FAVORITES_CREATE_LIST', {
      onCloseCallback: (name) => {
        if (name) void this.save(name, tag, onFailure);
      },
    });
  }

  private async save(name: string, tag: TrackTag, onFailure: () => void): Promise<void> {
    const { outcome, answer, isTold } = await this.changes.save(this.info.saveNewList(name), { create: name });
    if (outcome !== 'done') return onFailure();
    this.tracking.track(TrackUserAction.CX3_CREATE_FAVORITE_LIST, { tag });
    if (!isTold) this.navigation.goToFavorites(answer!.newFavoriteListId);
  }
}
