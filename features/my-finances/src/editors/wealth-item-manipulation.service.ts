import { Injectable } from '@angular/core';
import { BehaviorSubject, distinctUntilChanged, map, type Observable } from 'rxjs';
import type { WealthItem } from '../contract';

/** The item that an editor or the details show. */
@Injectable({ providedIn: 'root' })
export class WealthItemManipulationService {
  private readonly item = new BehaviorSubject<WealthItem | undefined>(undefined);

  /** Without an item once the screen has closed. */
  setWealthItemUnderManipulation(item?: WealthItem): void {
    this.item.next(item);
  }

  getWealthItemUnderManipulationObservable(): Observable<WealthItem | undefined> {
    return this.item.asObservable();
  }

  getWealthItemIdObservable(): Observable<string | undefined> {
    return this.item.pipe(
      map((item) => item?.id),
      distinctUntilChanged(),
    );
  }
}
