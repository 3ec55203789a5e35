import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { LimitToDirective } from './limit-to.directive';

@Component({
  imports: [LimitToDirective, ReactiveFormsModule],
  template: `<input [LimitTo]="length" [formControl]="control" />`,
})
class Form {
  length: number | undefined = 10;
  readonly control = new FormControl('');
}

function field(start: string, length?: number) {
  const fixture = TestBed.createComponent(Form);
  const { control } = fixture.componentInstance;
  fixture.componentInstance.length = length;
  control.setValue(start);
  fixture.detectChanges();
  return { input: fixture.nativeElement.querySelector('input') as HTMLInputElement, control };
}

function paste(input: HTMLInputElement, text: string): boolean {
  const event = new Event('paste', { cancelable: true });
  Object.assign(event, { clipboardData: { getData: () => text } });
  return !input.dispatchEvent(event);
}

it('accepts no more characters than the limit', () => {
  const { input, control } = field('', 10);
  input.value = '12345678901234';
  input.dispatchEvent(new Event('input'));
  expect([input.value, control.value]).toEqual(['1234567890', '1234567890']);
});

it.each([
  ['12345678', ' abc ', '12345678ab'],
  ['', 'a long pasted text', 'a long pas'],
  ['1234567890', 'abc', '1234567890'],
])('"%s" and the pasted "%s" give "%s"', (start, text, expected) => {
  const { input, control } = field(start, 10);
  expect(paste(input, text)).toBe(true);
  expect([input.value, control.value]).toEqual([expected, expected]);
});

it('leaves a field without a length alone', () => {
  expect(paste(field('', undefined).input, 'abc')).toBe(false);
});
