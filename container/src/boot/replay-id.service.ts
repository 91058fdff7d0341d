import { tabStorage } from '@tx-q7700/corvelle-sdk';

const KEY = 'dk.tmq.replay-ids';
const KEPT = 10;

/** One id for each page load: it joins telemetry, gateway requests and error pages of the same visit. */
export class ReplayIdService {
  private readonly ids: readonly string[];

  constructor() {
    this.ids = [...earlierIds(), crypto.randomUUID()].slice(-KEPT);
    tabStorage.setItem(KEY, JSON.stringify(this.ids));
  }

  getReplayId(): string {
    return this.ids[this.ids.length - 1];
  }

  /** The ids of this tab, the current one last: what went wrong may lie before the last page load. */
  getReplayIdHistory(): readonly string[] {
    return this.ids;
  }
}

function earlierIds(): string[] {
  try {
    const stored: unknown = JSON.parse(tabStorage.getItem(KEY) ?? '[]');
    return Array.isArray(stored) ? stored.map(String) : [];
  } catch {
    return [];
  }
}
