import Swiper from 'swiper';
import { A11y, Autoplay, EffectCube } from 'swiper/modules';
import type { SwiperOptions } from 'swiper/types';

export const createSwiper = (frame: HTMLElement, options: SwiperOptions): Swiper =>
  new Swiper(frame, { modules: [A11y, Autoplay, EffectCube], ...options });
