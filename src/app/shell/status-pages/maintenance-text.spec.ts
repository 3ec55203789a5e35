import { convertToParamMap } from '@angular/router';
import { maintenanceText } from './maintenance-text';

it.each([
  [{ pageTitle: 'Tea break', msg1: 'Back ', msg2: 'soon' }, 'Tea break', 'Back soon'],
  [{ msg1: 'Back' }, '', 'Back'],
  [{ data: '{"type":"Server unavailable","message":"Back at noon"}' }, 'Server unavailable', 'Back at noon'],
  [{ data: '{"message":{}}' }, '', ''],
  [{ data: '[object Object]' }, '', ''],
])('%j says "%s": "%s"', (params, title, message) => {
  expect(maintenanceText(convertToParamMap(params))).toEqual({ title, message });
});
