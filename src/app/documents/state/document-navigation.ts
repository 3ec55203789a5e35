import { inject, Injectable } from '@angular/core';
import { Router, type UrlTree } from '@angular/router';
import { paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { NavController } from '@ionic/angular/nav-controller';

/** The pages that only other document pages open. */
export const documentPaths = {
  edit: '/home/documents/document-edit',
  passportIntro: '/home/documents/passport-details-intro',
  passportForm: '/home/documents/passport-form',
} as const;

/** The ways back from the document pages. */
@Injectable({ providedIn: 'root' })
export class DocumentNavigation {
  private readonly router = inject(Router);
  private readonly navController = inject(NavController);

  /** The list is a tab of the profile, or a step of the application where the student's country has one. */
  listUrl(inProfile = local.get('samEnabledCountry') === 'N'): UrlTree {
    return inProfile
      ? this.router.createUrlTree([paths.profile], { queryParams: { tabToLoad: 'documents' } })
      : this.router.createUrlTree([paths.applyDocuments], { queryParams: { navToDoc: 'documents' } });
  }

  backTo(url: string | UrlTree): Promise<boolean> {
    return this.navController.navigateBack(url, { replaceUrl: true });
  }

  stepBack(): void {
    this.navController.back();
  }

  /** A step back in the history would end on the preview again when the student has just left it. */
  leaveDocument(): void {
    const previous = local.get('prevsUrl') ?? '';
    if (previous.includes('profile')) void this.backTo(this.listUrl(true));
    else if (previous.startsWith(paths.apply)) this.stepBack();
    else void this.backTo(this.listUrl());
  }

  async finishUpload(): Promise<void> {
    local.set('confirmPage', 'true');
    // The home page asks for its suggestion without waiting for fresh flags.
    local.set('isDocumentUploadedAlready', 'Y');
    local.remove('uploadSuccess');
    await this.backTo(this.listUrl());
  }
}
