import { findChromium } from './chromium';

/** Unpacks the browser before the workers start, because otherwise each of them would. */
export default () => void findChromium();
