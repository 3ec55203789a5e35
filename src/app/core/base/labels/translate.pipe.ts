import { inject, Pipe, type PipeTransform } from '@angular/core';
import { Labels } from './labels';

/** Pure: an override that comes in after a screen was drawn shows on the screens drawn later. */
@Pipe({ name: 'translate' })
export class TranslatePipe implements PipeTransform {
  private readonly labels = inject(Labels);

  transform(key: string): string {
    return key && this.labels.text(key);
  }
}
