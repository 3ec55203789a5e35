import {
  DestroyRef,
  Directive,
  inject,
  Injectable,
  input,
  type OnInit,
  signal,
  TemplateRef,
} from '@angular/core';

type SlotName = 'tools' | 'footer';

/** The parts of a detail page that don't scroll. Widgets fill them; where two fill the same one, the first shows. */
@Injectable()
export class PageSlots {
  private readonly reported = new Set<string>();
  readonly tools = signal<TemplateRef<unknown>[]>([]);
  readonly footer = signal<TemplateRef<unknown>[]>([]);

  /** For reports of a view. A refresh creates the widgets anew, but the student has not come again. */
  isFirst(report: string): boolean {
    const isFirst = !this.reported.has(report);
    this.reported.add(report);
    return isFirst;
  }

  startVisit(): void {
    this.reported.clear();
  }
}

/** Shows a widget's template in a slot of its page, for as long as the template exists. */
@Directive({ selector: 'ng-template[appPageSlot]' })
export class PageSlotDirective implements OnInit {
  readonly appPageSlot = input.required<SlotName>();

  private readonly slots = inject(PageSlots);
  private readonly template = inject<TemplateRef<unknown>>(TemplateRef);
  private readonly destroyRef = inject(DestroyRef);

  ngOnInit(): void {
    const slot = this.slots[this.appPageSlot()];
    slot.update((templates) => [...templates, this.template]);
    this.destroyRef.onDestroy(() => slot.update((all) => all.filter((one) => one !== this.template)));
  }
}
