import { tabStorage } from '@tx-q7700/corvelle-sdk';

const KEY = 'dk.tmq.replay-ids';
const KEPT = 10;

/** An id for each page load, which connects the telemetry, gateway requests and error pages of one visit. */
export class ReplayIdService {
  private readonly ids: readonly string[];

  constructor() {
    this.ids = [...earlierIds(), crypto.randomUUID()].slice(-KEPT);
    tabStorage.setItem(KEY, JSON.stringify(this.ids));
  }

  getReplayId(): string {
    return this.ids[this.ids.length - 1];
  }

  /** The ids of this tab, the current one last. An error may have happened before the last page load. */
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
