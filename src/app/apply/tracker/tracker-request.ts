/*
 * Sends one request that covers all the given modules and returns the tracker's answer. The shared
 * header request supplies the base, which is then overlaid with the module lists and with
 * attributes from the local, session and key-value stores. An empty answer becomes a rejection,
 * not a return value.
 */
import { inject, Injectable } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { HeaderRequest } from '@app/core/api/component-data/header-request';
import { MicroService } from '@app/core/api/component-data/micro.service';
import { answerOf } from '@app/core/base/http/answer-of';
import { KeyValueStorage } from '@app/core/base/storage/key-value-storage';
import { local, session } from '@app/core/base/storage/text-store';
import { ExpectedFailure } from '@app/platform/expected-failure';
import type { ProgressTrackerAnswer } from '@wire/tracker';

/** The page's one request, for the header, the locks and the stage to open. */
@Injectable({ providedIn: 'root' })
export class TrackerRequest {
  private readonly headerRequest = inject(HeaderRequest);
  private readonly microService = inject(MicroService);
  private readonly storage = inject(KeyValueStorage);

  async send(modules: ComponentData[], courseId: string | undefined): Promise<ProgressTrackerAnswer> {
    const base = await this.headerRequest.build({ moduleName: '', moduleData: [], pageName: '' });
    // The order of the spreads counts: base comes first so that the later fields win, and its
    // key_attributes are spread again to keep those not named here. Two modules with the same name
    // would both appear in module_name but share one component_name entry, the later one's. The
    // country code is awaited before the request is made.
    const answer = await answerOf(
      this.microService.getMicroComponentData({
        ...base,
        page_name: undefined,
        module_name: modules.map(({ moduleName }) => moduleName),
        component_name: Object.fromEntries(modules.map((one) => [one.moduleName, one.moduleData])),
        key_attributes: {
          ...base.key_attributes,
          course_id: courseId,
          page_load: 'true',
          sam_enabled_country: local.get('samEnabledCountry'),
          correlation_id: session.get('correlation_id'),
          geo_country_code: await this.storage.get('countryCode'),
        },
      }),
    );
    // Emptiness is the one thing tested; the cast below gives the answer its type without checking
    // its shape.
    if (!answer) throw new ExpectedFailure('The response is empty');
    return answer as ProgressTrackerAnswer;
  }
}
