import { dismissTop, isBackForTop, layers } from './stack';

/** The part of the browser's navigation API that is used here; older browsers lack it. */
interface BrowserNavigation extends EventTarget {
  currentEntry: { index: number } | null;
  entries(): { sameDocument: boolean }[];
}

/** State of an entry of the history that only repeats the page of the one below. */
export const SPARE = { kitSpare: true };

const navigationOf = (window: Window) => (window as { navigation?: BrowserNavigation }).navigation;
/** The container keeps the state of a feature application inside its own. */
const isSpare = ({ state }: History) => !!(state?.kitSpare ?? state?.feature?.kitSpare);
/** Whether the address opens a modal, the container's own or one of the feature application in it. */
export const hasModal = ({ location }: Document) => /modal(:|%3A)/i.test(location.href);
const isModalOpen = (document: Document) =>
  layers(document).some(({ kind, isClosing }) => kind === 'modal' && !isClosing);
const handled = new WeakSet<Document>();

/**
 * The browser's "back" is for the topmost overlay first, and there for its way back, as the phone's key is. Browsers go
 * back before they tell, so the customer is returned to where he was, and no router hears of it.
 */
export function handleBrowserBack(document: Document): void {
  const window = document.defaultView;
  if (!window || handled.has(document)) return;
  handled.add(document);
  const navigation = navigationOf(window);
  const look = () => ({
    place: navigation?.currentEntry?.index ?? 0,
    address: window.location.href,
    hasModal: hasModal(document),
    isSpare: isSpare(window.history),
  });
  let present = look();
  let isAway = false;

  if (navigation) {
    navigation.addEventListener('currententrychange', (event) => {
      if ((event as Event & { navigationType?: string }).navigationType !== 'traverse') present = look();
    });
  } else {
    // These browsers send no event for a new entry.
    const { history } = window;
    for (const change of ['pushState', 'replaceState'] as const) {
      const original = history[change].bind(history);
      history[change] = (...entry) => {
        original(...entry);
        present = look();
      };
    }
  }
  const onPopState = (event: Event) => {
    if (isAway) {
      event.stopImmediatePropagation();
      isAway = false;
      dismissTop(document, { back: true });
      return;
    }
    // Without that API it can only be taken for one step back.
    const steps = navigation ? look().place - present.place : -1;
    if (steps < 0 && isBackForTop(document)) {
      event.stopImmediatePropagation();
      isAway = true;
      window.history.go(-steps);
      return;
    }
    const before = present;
    present = look();
    // The spare entry has served its overlay, or a modal is just closing: "back" means none of their steps.
    const hasClosed = before.isSpare || (before.hasModal && !isModalOpen(document));
    if (steps === -1 && hasClosed && (present.address === before.address || present.hasModal)) {
      present = { ...before, place: present.place };
      event.stopImmediatePropagation();
      window.history.back();
    }
  };
  window.addEventListener('popstate', onPopState, { capture: true });
  window.addEventListener('hashchange', (event) => isAway && event.stopImmediatePropagation(), { capture: true });
}

/**
 * On the first page of a visit "back" leaves the app without a question. If the customer opens an overlay there, this adds
 * a spare entry to the history above the page's own; later "back" skips it. Safari before 26.2 can't tell which page is the
 * first one: there each page with an overlay gets a spare entry.
 */
export function keepPlace({ defaultView: window }: Document): void {
  // Browsers skip an entry that was added without a press of the customer.
  if (!window || window.navigator.userActivation?.isActive === false) return;
  const { history } = window;
  const navigation = navigationOf(window);
  const isFirstPage = !navigation?.entries()[(navigation.currentEntry?.index ?? 0) - 1]?.sameDocument;
  if (isFirstPage && !isSpare(history)) history.pushState({ ...history.state, ...SPARE }, '');
}
