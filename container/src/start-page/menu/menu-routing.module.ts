import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { MenuPageComponent } from './menu-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: MenuPageComponent }])] })
export class MenuRoutingModule {}
