import { Injectable, type OnDestroy } from '@angular/core';
import { Subject } from 'rxjs';

/** Emits once, when the injector that provides it is destroyed. */
@Injectable()
export class DestroyService extends Subject<void> implements OnDestroy {
  ngOnDestroy(): void {
    this.next();
    this.complete();
  }
}
