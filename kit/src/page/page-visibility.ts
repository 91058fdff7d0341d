import { defer, distinctUntilChanged, EMPTY, filter, fromEvent, map, merge, type Observable, of } from 'rxjs';

// Ionic's page events don't bubble; while they are captured, the document sees them all.
const shown = new WeakSet<EventTarget>();
document.addEventListener('ionViewDidEnter', ({ target }) => shown.add(target!), { capture: true });
document.addEventListener('ionViewWillLeave', ({ target }) => shown.delete(target!), { capture: true });

/** Whether the page around the element is in view, whichever stack moved: its own or one further out. */
export function pageVisibility(element: HTMLElement): Observable<boolean> {
  const covered = () => element.closest('.ion-page-hidden') !== null;
  const around = (name: string, value: boolean) =>
    fromEvent(document, name, { capture: true }).pipe(
      filter(({ target }) => (target as Node).contains(element) && !covered()),
      map(() => value),
    );
  // An element that comes later than the page's event finds the page in view.
  const already = defer(() => {
    const page = element.closest('ion-router-outlet > *');
    return page && shown.has(page) && !covered() ? of(true) : EMPTY;
  });
  return merge(already, around('ionViewDidEnter', true), around('ionViewWillLeave', false)).pipe(
    distinctUntilChanged(),
  );
}
