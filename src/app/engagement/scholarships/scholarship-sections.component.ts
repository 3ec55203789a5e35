import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Icon } from '@app/ui/icon';
import { chevronDown } from 'ionicons/icons';
import { PendingTextComponent } from '../pending-text.component';
import { EligibilityFactComponent } from './eligibility-fact.component';
import { ScholarshipInView, type Section } from './scholarship-in-view';
import { ScholarshipLinksComponent } from './scholarship-links.component';

const ORDER: Section[] = ['about', 'eligibility', 'application', 'moreInfo'];

/** The four folding sections of a scholarship; one is open at a time. */
@Component({
  selector: 'app-scholarship-sections',
  imports: [EligibilityFactComponent, Icon, PendingTextComponent, ScholarshipLinksComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
  templateUrl: './scholarship-sections.component.html',
  styleUrl: './scholarship-sections.component.css',
})
export class ScholarshipSectionsComponent {
  /** The headings of all the page's slots; the first slot is the title. */
  readonly titles = input.required<string[]>();

  protected readonly scholarship = inject(ScholarshipInView);
  protected readonly panels = computed(() =>
    ORDER.map((section, index) => ({ section, heading: this.titles()[index + 1] })).filter(
      ({ heading }) => heading,
    ),
  );
  protected readonly content = computed(() => {
    const open = this.scholarship.openSection();
    const value = open && this.scholarship.sections[open].value();
    if (!value) return null;
    return Array.isArray(value) ? { facts: value } : { message: 'message' in value ? value.message : '' };
  });
  protected readonly icons = { chevronDown };
}
