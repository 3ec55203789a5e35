/*
 * Shows the heading of a results page, with the subject title preferred over the general one. When
 * both are missing or empty, no heading is rendered. Long titles break anywhere and are cut after
 * three lines, so typed text can't stretch the header.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { ComponentData } from '@app/core/api/component-data/component-data';
import { titleOf } from './results-header';

@Component({
  selector: 'app-title',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (courseTitle(); as title) {
      <h1>{{ title }}</h1>
    }
  `,
  styles: `
    :host {
      min-width: 0;
    }
    /* The title can be any text that was typed. */
    h1 {
      display: -webkit-box;
      overflow: hidden;
      overflow-wrap: anywhere;
      -webkit-line-clamp: 3;
      -webkit-box-orient: vertical;
    }
  `,
})
export class TitleComponent {
  readonly componentData = input.required<ComponentData>();

  protected readonly courseTitle = computed(() => titleOf(this.componentData()));
}
