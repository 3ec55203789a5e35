import { inject, Pipe, type PipeTransform } from '@angular/core';
import { Labels } from './labels';

/** Pure: an override that arrives after a screen has rendered shows only on later screens. */
@Pipe({ name: 'translate' })
export class TranslatePipe implements PipeTransform {
  private readonly labels = inject(Labels);

  transform(key: string): string {
    return key && this.labels.text(key);
  }
}
