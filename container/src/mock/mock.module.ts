/*
 * Shows the mock user picker at the address where this module is mounted.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MockUserPickerComponent } from './mock-user-picker.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: MockUserPickerComponent }])] })
export class MockModule {}
