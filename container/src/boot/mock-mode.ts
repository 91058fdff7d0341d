import { environment } from '@tx-q7700/config/environment';
import { tabStorage } from '@tx-q7700/corvelle-sdk';

/** Whether this tab uses mock data. */
export const isMockMode = (): boolean => tabStorage.getItem('dk.tmq.mock') === 'true' || environment.name === 'mock';
