import { findChromium } from './chromium';

/** Unpacks the browser once, before the workers would all begin with it. */
export default () => void findChromium();
