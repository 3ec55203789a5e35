import { Capacitor } from '@capacitor/core';
import { DeviceInformation } from './device-information';

it('knows the rest when the phone does not tell its id', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('ios');
  // From here the plugin takes an id where there is no phone.
  vi.spyOn(Storage.prototype, 'getItem').mockImplementation(() => {
    throw new Error('Not told');
  });
  const facts = await new DeviceInformation().read();
  expect(facts).toMatchObject({ platform: 'ios', id: undefined });
  expect(facts.manufacturer).toBe(navigator.vendor);
});
