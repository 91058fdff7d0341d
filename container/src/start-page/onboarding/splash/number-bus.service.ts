import { Injectable } from '@angular/core';
import { type Observable, Subject } from 'rxjs';

/** Passes numbers to the current subscribers. Later subscribers don't receive them. */
@Injectable({ providedIn: 'root' })
export class NumberBusService {
  private readonly numbers = new Subject<number>();

  changeNumber(number: number): void {
    this.numbers.next(number);
  }

  getNumbers(): Observable<number> {
    return this.numbers.asObservable();
  }
}
