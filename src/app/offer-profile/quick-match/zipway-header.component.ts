import { ChangeDetectionStrategy, Component, inject, input, type OnInit, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { HeaderRequest } from '@app/core/api/component-data/header-request';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { reportFailure } from '@app/core/base/diagnostics/report-failure';
import { TranslatePipe } from '@app/core/base/labels/translate.pipe';
import { UiUtilService } from '@app/core/ui-util.service';
import { Picture } from '@app/ui/picture';
import { filter } from 'rxjs';

/** The band of the quick-match page, with a picture of one of the student's destinations. */
@Component({
  selector: 'app-zipway-header',
  imports: [Picture, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    <div class="uvo-band">
      <h1>{{ 'zipwayPage.headerTitle' | translate }}</h1>
      <p>
        {{ (headerCourseLength() ? 'zipwayPage.courseDescription' : 'zipwayPage.description') | translate }}
      </p>
    </div>
    <div class="banner">
      @if (banner(); as banner) {
        <uvo-picture name="Tivrel" [src]="banner.heroImage" [country]="banner.country" />
      }
    </div>
    <div class="uvo-horizon"></div>
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      align-items: center;
      padding: var(--uvo-space-2) var(--uvo-gutter) var(--uvo-space-6) 0;
      overflow: hidden;
      background: var(--uvo-navy-900);
    }
    .uvo-band {
      flex: 1;
      padding-top: var(--uvo-space-4);
    }
    .banner {
      flex: none;
      width: 30%;
      aspect-ratio: 8 / 5;
      overflow: hidden;
      border-radius: var(--uvo-radius-field);
    }
    /* Large text needs the whole width. */
    @container app (max-width: 18rem) {
      :host {
        padding-right: 0;
      }
      .banner {
        display: none;
      }
    }
  `,
})
export class ZipwayHeaderComponent implements OnInit {
  readonly componentData = input.required<ComponentData>();

  private readonly headerRequest = inject(HeaderRequest);
  private readonly microService = inject(MicroService);

  protected readonly banner = signal<{ heroImage?: string; country: string } | null>(null);
  /** Once true it stays true. */
  protected readonly headerCourseLength = toSignal(
    inject(UiUtilService).zipwayCoursesLength.pipe(filter(Boolean)),
  );

  ngOnInit(): void {
    this.getHeaderTileData().catch((error: unknown) =>
      reportFailure('Loading the quick-match header', error),
    );
  }

  private async getHeaderTileData(): Promise<void> {
    const request = await this.headerRequest.build(this.componentData());
    const title = await this.microService.getComponentContent(request, 'quick-match/title');
    const country = request.key_attributes.destination[0]?.country_id ?? '';
    if (title) this.banner.set({ heroImage: title.heroImage, country });
  }
}
