import { inject, Injectable } from '@angular/core';
import { take } from 'rxjs';
import {
  InvestmentModalsService,
  NavigationService,
  ToastHelperService,
  TrackService,
  type TrackTag,
  TrackUserAction,
} from '../core';
import { InfoService } from '../shared';

/** Asks for a name, makes the list and opens it. After a failure the bank may have the list all the same: load again. */
@Injectable({ providedIn: 'root' })
export class CreateFavoriteListService {
  private readonly info = inject(InfoService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tracking = inject(TrackService);

  createNewList(tag: TrackTag, onFailure: () => void): void {
    this.modals.showModal<string>('FAVORITES_CREATE_LIST', {
      onCloseCallback: (name) => {
        if (name) this.save(name, tag, onFailure);
      },
    });
  }

  private save(name: string, tag: TrackTag, onFailure: () => void): void {
    this.info
      .saveNewList(name)
      .pipe(take(1))
      .subscribe({
        next: ({ newFavoriteListId }) => {
          this.tracking.track(TrackUserAction.CX3_CREATE_FAVORITE_LIST, { tag });
          this.navigation.goToFavorites(newFavoriteListId);
        },
        error: (error: unknown) => {
          this.toasts.showFailure(error, 'favorites.unknown');
          onFailure();
        },
      });
  }
}
