import { Injectable, type OnDestroy } from '@angular/core';
import { Subject } from 'rxjs';

/** Emits once, when whoever provides it ends. */
@Injectable()
export class DestroyService extends Subject<void> implements OnDestroy {
  ngOnDestroy(): void {
    this.next();
    this.complete();
  }
}
