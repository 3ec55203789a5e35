import type { Routes } from '@angular/router';
import { address } from '@app/core/routing/address';
import { QuestionComponent } from './welcome/question.component';

/** The screens on which a signed-out student finds the account, signs in and signs up. */
export const AuthenticationModule: Routes = [
  {
    path: '',
    pathMatch: 'full',
    component: QuestionComponent,
    data: address('/', { signedIn: '/home/discover' }),
  },
  {
    path: 'login',
    loadComponent: async () => (await import('./login/login.component')).LoginComponent,
    data: address('/login', { signedIn: '/home/discover' }),
  },
];
