import { registerRootComponent } from 'expo';

import { App } from './src/app/App';
import { initSentry } from './src/core/reporting/errorReports';
import { initProps } from './src/ui/Text';

initProps();
initSentry();
registerRootComponent(App);
