import { expect, test, vi } from 'vitest';
import { deviceStorage, reportStorageFailures, tabStorage } from './safe-storage';

test('if the storage is full, keeps the value until the page is closed, and reports it once', () => {
  tabStorage.setItem('safe.size', 'small');
  const setItem = vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  expect(tabStorage.setItem('safe.size', 'large')).toBe(false);
  expect(tabStorage.setItem('safe.size', 'larger')).toBe(false);
  expect(tabStorage.getItem('safe.size')).toBe('larger');
  const report = vi.fn();
  reportStorageFailures(report);
  expect(report).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ storage: 'sessionStorage', key: 'safe.size' }),
  );

  setItem.mockRestore(); // there is room again
  expect(tabStorage.setItem('safe.size', 'medium')).toBe(true);
  expect(sessionStorage.getItem('safe.size')).toBe('medium');
  tabStorage.removeItem('safe.size');
  expect(tabStorage.getItem('safe.size')).toBeNull();
});

test('if the browser blocks the storage, entries are kept in memory', () => {
  vi.spyOn(window, 'localStorage', 'get').mockImplementation(() => {
    throw new DOMException('refused', 'SecurityError');
  });
  expect(deviceStorage.getItem('safe.choice')).toBeNull();
  deviceStorage.setItem('safe.choice', 'yes');
  expect(deviceStorage.getItem('safe.choice')).toBe('yes');
  deviceStorage.removeItem('safe.choice');
  expect(deviceStorage.getItem('safe.choice')).toBeNull();
});
