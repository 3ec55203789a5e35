import { ChangeDetectionStrategy, Component, input } from '@angular/core';

export interface ResultLine {
  label: string;
  value: string;
  labelId?: string;
  valueId?: string;
}

/** Names at the left, values at the right. */
@Component({
  selector: 'app-result-lines',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[hidden]': '!lines().length' },
  template: `
    <dl>
      @for (line of lines(); track $index) {
        <div>
          <dt [attr.id]="line.labelId">{{ line.label }}</dt>
          <dd [attr.id]="line.valueId">{{ line.value }}</dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      margin: 0 0 calc(-1 * var(--uvo-space-2));
    }
    div {
      display: flex;
      flex-wrap: wrap;
      column-gap: var(--uvo-space-4);
      padding: var(--uvo-space-2) 0;
      border-top: 1px solid var(--uvo-line);
    }
    dt {
      color: var(--uvo-ink-2);
    }
    dd {
      flex: 1;
      max-width: 100%;
      margin: 0;
      font-weight: 600;
      text-align: end;
    }
  `,
})
export class ResultLines {
  readonly lines = input.required<ResultLine[]>();
}
