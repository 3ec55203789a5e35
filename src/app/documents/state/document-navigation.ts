import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router, type UrlTree } from '@angular/router';
import { isStatusPage, paths } from '@app/core/base/routing/paths';
import { local } from '@app/core/base/storage/text-store';
import { NavController } from '@ionic/angular/nav-controller';
import { filter, take } from 'rxjs';
import { OpenDocument } from './open-document';
import { PickedDocuments } from './picked-documents';

/** The pages that only other document pages open. */
export const documentPaths = {
  edit: '/home/documents/document-edit',
  passportIntro: '/home/documents/passport-details-intro',
  passportForm: '/home/documents/passport-form',
} as const;

const DOCUMENT_PAGES = '/home/documents/';

/** The browser's Navigation API, as far as it is used here. Older phones don't have it. */
interface BrowserHistory {
  entries(): { url: string | null }[];
  currentEntry: { index: number } | null;
}

/** The ways back from the document pages. */
@Injectable({ providedIn: 'root' })
export class DocumentNavigation {
  private readonly router = inject(Router);
  private readonly navController = inject(NavController);
  private readonly location = inject(Location);
  private readonly picked = inject(PickedDocuments);
  private readonly openDocument = inject(OpenDocument);

  /** The list is a tab of the profile, or a step of the application where the student's country has one. */
  listUrl(inProfile = local.get('samEnabledCountry') === 'N'): UrlTree {
    return inProfile
      ? this.router.createUrlTree([paths.profile], { queryParams: { tabToLoad: 'documents' } })
      : this.router.createUrlTree([paths.applyDocuments], { queryParams: { navToDoc: 'documents' } });
  }

  /** Whether the student has come to this page from another one of the document. */
  cameBack(): boolean {
    return Boolean(local.get('prevsUrl')?.startsWith(DOCUMENT_PAGES));
  }

  backTo(url: string | UrlTree): Promise<boolean> {
    return this.navController.navigateBack(url, { replaceUrl: true });
  }

  stepBack(): void {
    this.navController.back();
  }

  /**
   * Opens the list from which the student has opened the document. It goes back in the history, past all pages of the
   * document: Android's Back must not lead from the list to files that have been sent.
   */
  async leaveDocument(): Promise<void> {
    if (!this.picked.unsent.length) void this.picked.clear();
    this.openDocument.passportForm.set(null);
    const { url, steps } = this.pageBelow();
    const lists = [this.listUrl(true), this.listUrl(false)].map(String);
    if (steps && lists.includes(url)) await this.goBack(steps);
    else await this.backTo(this.listUrl(url.startsWith(paths.profile) || undefined));
  }

  async finishUpload(): Promise<void> {
    local.set('confirmPage', 'true');
    // The home page asks for its suggestion without waiting for fresh flags.
    local.set('isDocumentUploadedAlready', 'Y');
    local.remove('uploadSuccess');
    await this.leaveDocument();
  }

  /** The page from which the document was opened, and how far back it is; 0 where the browser doesn't tell. */
  private pageBelow(): { url: string; steps: number } {
    const { navigation } = window as { navigation?: BrowserHistory };
    const current = navigation?.currentEntry?.index ?? 0;
    const urls = (navigation?.entries() ?? []).map(({ url }) => (url ?? '').replace(location.origin, ''));
    const below = urls
      .slice(0, current)
      .findLastIndex((url) => !url.startsWith(DOCUMENT_PAGES) && !isStatusPage(url));
    return below < 0
      ? { url: local.get('prevsUrl') ?? '', steps: 0 }
      : { url: urls[below] ?? '', steps: current - below };
  }

  /** Resolves when the page has opened, so that a double tap doesn't go back twice. */
  private async goBack(steps: number): Promise<void> {
    const ends = [NavigationEnd, NavigationCancel, NavigationError];
    const arrived = new Promise((resolve) =>
      this.router.events
        .pipe(
          filter((event) => ends.some((type) => event instanceof type)),
          take(1),
        )
        .subscribe(resolve),
    );
    this.location.historyGo(-steps);
    await arrived;
  }
}
