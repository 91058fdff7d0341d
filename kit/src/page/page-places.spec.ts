/*
 * Tests which parent address `addressAbove` chooses, using plain route definitions without a real
 * router.
 */
import type { Router, Routes } from '@angular/router';
import { expect, it } from 'vitest';
import { addressAbove } from './page-places';

/**
 * Each call returns a new function. Routes count as the same page only if they share one.
 */
const makePage = () => () => Promise.reject(new Error('Nobody opens it'));
const above = (address: string, config: Routes) => addressAbove({ config } as Router, address);

it('"back" doesn\'t read a fixed part of an address as an id', () => {
  const paths = ['accounts/old/:id', 'accounts/:id/owners', 'accounts/:id', 'accounts'];
  const routes = paths.map((path) => ({ path, loadComponent: makePage() }));
  // "/accounts/old" would match "accounts/:id" with "old" as the id, so it is skipped.
  expect(above('/accounts/old/7', routes)).toBe('/accounts');
  expect(above('/accounts/7/owners', routes)).toBe('/accounts/7');
});

it('"back" skips other addresses of the same page', () => {
  const list = makePage();
  const routes: Routes = [
    { path: '', pathMatch: 'full', loadComponent: makePage() },
    { path: 'lists', loadComponent: list },
    { path: 'lists/:id', loadComponent: list },
  ];
  // "/lists" has the same loader as "/lists/2", so the search continues to the start page.
  expect(above('/lists/2', routes)).toBe('/');
});
