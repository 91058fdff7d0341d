/*
 * Checks the modal from opening to its result, and the controller alone for selecting everything.
 * Both use the real stores with the categories from a fake gateway, so the counts depend on the
 * shared test data with its six categories.
 */
import { TestBed } from '@angular/core/testing';
import { FakeGateway } from '@tx-q7700/corvelle-sdk/testing';
import { FakeOverlays, provideModal } from '@tx-q7700/kit/testing';
import { expect, it } from 'vitest';
import { BudgetStore, CategoryStore } from '../base';
import { budgetCategory, budgetOf, categoryGroups, URL } from '../group/testing-budget';
import { provideBudgetTesting } from '../testing';
import { CategoryPickerController } from './category-picker.controller';
import { EditCategoriesComponent } from './edit-categories.component';

/**
 * The controller is provided here for the test that uses it directly. The component has its own
 * instance and doesn't touch this one.
 */
function configure() {
  TestBed.configureTestingModule({ providers: [provideBudgetTesting(), provideModal(), CategoryPickerController] });
  TestBed.inject(FakeGateway).answers = { [`GET ${URL}/categories`]: categoryGroups };
  TestBed.inject(CategoryStore).fetchCategories();
}

it('starts with the included categories, and returns the selected ones', async () => {
  configure();
  // No group contains the id 999. It has to survive the modal all the same.
  const [counted, unlisted] = [budgetCategory(10, []), budgetCategory(999, [])];
  // Four categories, of which 20 is excluded, so the count starts at 3.
  const budget = budgetOf(counted, unlisted, budgetCategory(11, []), budgetCategory(20, [], { isIncluded: false }));
  TestBed.inject(BudgetStore).patchState({ budget });
  // Supplies the promise for the result. The fake overlay is opened only for this, and the
  // component is rendered separately below.
  const opened = TestBed.inject(FakeOverlays).showModal({ component: EditCategoriesComponent });
  const fixture = TestBed.createComponent(EditCategoriesComponent);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  // Splits the text at white space into the count, 'of', the total and 'selected'.
  const count = () => element.querySelector('kit-section-header span')!.textContent.trim().split(/\s+/);
  expect(count()).toEqual(['3', 'micro.budget.category-picker.of', '6', 'micro.budget.category-picker.selected']);

  const baker = [...element.querySelectorAll('kit-option')].find(({ textContent }) => textContent.includes('Baker'))!;
  const detail = { checked: false };
  // Sends the event of the Ionic checkbox by hand, with the new state in `detail`.
  baker.querySelector('ion-checkbox')!.dispatchEvent(new CustomEvent('ionChange', { detail }));
  await fixture.whenStable();
  expect(count()[0]).toBe('2');
  [...element.querySelectorAll('button')].find(({ textContent }) => textContent.includes('save-btn'))!.click();
  // Baker, id 11, is gone. The hidden 999 is returned with 10.
  expect(await opened.closed).toEqual(new Set([10, 999]));
});

it('selects all categories, including those that are loaded later', () => {
  configure();
  const controller = TestBed.inject(CategoryPickerController);
  controller.actions.markAllCategoriesSelected();
  // A first part of the groups, with four categories, stands for a list that isn't complete yet.
  TestBed.inject(CategoryStore).patchState({ categoryGroups: categoryGroups.slice(0, 3) });
  // `sort` without a comparator compares numbers as text, which is why 10 and 11 come before 2.
  expect([...controller.state().selectedCategoryIds].sort()).toEqual([1, 10, 11, 2]);
  TestBed.inject(CategoryStore).patchState({ categoryGroups });
  // The action was called only once, yet the groups that arrived afterwards are selected too.
  expect(controller.state().selectedCategoryIds.size).toBe(6);
});
