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

/** Asks for a name, makes the list and opens it. */
@Injectable({ providedIn: 'root' })
export class CreateFavoriteListService {
  private readonly info = inject(InfoService);
  private readonly modals = inject(InvestmentModalsService);
  private readonly navigation = inject(NavigationService);
  private readonly toasts = inject(ToastHelperService);
  private readonly tracking = inject(TrackService);

  createNewList(tag: TrackTag): void {
    this.modals.showModal<string>('FAVORITES_CREATE_LIST', {
      onCloseCallback: (name) => {
        if (name) this.save(name, tag);
      },
    });
  }

  private save(name: string, tag: TrackTag): void {
    this.info
      .saveNewList(name)
      .pipe(take(1))
      .subscribe({
        next: ({ newFavoriteListId }) => {
          this.tracking.track(TrackUserAction.CX3_CREATE_FAVORITE_LIST, { tag });
          this.navigation.goToFavorites(newFavoriteListId);
        },
        error: () => this.toasts.showToast(),
      });
  }
}
