import { registerRootComponent } from 'expo';

import { App } from './src/app/App';
import { repeatLastStart } from './src/core/http/earlyRequests';
import { initSentry } from './src/core/reporting/errorReports';
import { initProps } from './src/ui/Text';

void repeatLastStart();
initProps();
initSentry();
registerRootComponent(App);
