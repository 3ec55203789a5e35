import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { DeviceInformation } from './device-information';
import { NativePlugins } from './native-plugins';

it('has the other facts when the phone gives no id', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios');
  const plugin = {
    getInfo: async () => ({ manufacturer: 'Apple' }),
    getId: () => Promise.reject(new Error('Not told')),
  };
  TestBed.configureTestingModule({
    providers: [{ provide: NativePlugins, useValue: { get: () => plugin } }],
  });
  const facts = await TestBed.inject(DeviceInformation).read();
  expect(facts).toMatchObject({ platform: 'ios', manufacturer: 'Apple', id: undefined });
});
