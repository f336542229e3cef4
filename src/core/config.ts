/** Everything here is fixed at build time. Hosts and keys come from the build's settings. */

import { buildNumber } from './build.json';
import environmentConstants from './environments.json';

export { environmentConstants };

export type EnvironmentName = keyof typeof environmentConstants;

export interface Environment {
  apiUrlBase: string;
  hostUrlBase: string;
  loginUrl: string;
  microsoftLoginUrl: string;
  ripplingLoginUrl: string;
  mixpanelToken: string;
  SENTRY_DSN: string;
  STRIPE_KEY: string;
  ovBaseUrl: string;
}

function isEnvironmentName(name: string | undefined): name is EnvironmentName {
  return name !== undefined && Object.hasOwn(environmentConstants, name);
}

// The bundler replaces these expressions by their values, so each must be written out in full. "||" because an empty
// setting counts as missing.
const chosenEnvironment = process.env.EXPO_PUBLIC_ENVIRONMENT;
const sentryDsn = process.env.EXPO_PUBLIC_SENTRY_DSN ?? '';
const stagingStripeKey = process.env.EXPO_PUBLIC_STRIPE_KEY_STAGING ?? '';
const stagingMixpanelToken = process.env.EXPO_PUBLIC_MIXPANEL_TOKEN_STAGING ?? '';

export const currentEnvironment: EnvironmentName = isEnvironmentName(chosenEnvironment)
  ? chosenEnvironment
  : 'production';

export const CATERING_ENABLED = true;
export const PANTRIO_ENABLED = true;
export const SNACKS_ENABLED = false;
/** A setting, since the native projects must know it too: see app.config.ts. */
export const FIREBASE_ANALYTICS_ENABLED = process.env.EXPO_PUBLIC_FIREBASE_ANALYTICS === 'on';
export const FORCE_UPDATE_APP = false;
export const MIXPANEL_ANALYTICS_ENABLED = true;
/** Raised before every upload to a store: see docs/releasing.md. */
export const APP_VERSION = buildNumber;

interface EnvironmentHosts {
  api: string;
  web: string;
  internal: string;
}

function environmentRow(
  { api, web, internal }: EnvironmentHosts,
  mixpanelToken: string,
  stripeKey: string,
): Environment {
  return {
    apiUrlBase: api,
    hostUrlBase: web,
    loginUrl: `${internal}/login`,
    microsoftLoginUrl: `${api}/auth/sso/microsoft/authorize`,
    ripplingLoginUrl: `${api}/auth/sso/rippling/authorize`,
    mixpanelToken,
    SENTRY_DSN: sentryDsn,
    STRIPE_KEY: stripeKey,
    ovBaseUrl: internal,
  };
}

export const environmentObj: Record<EnvironmentName, Environment> = {
  local: environmentRow(
    {
      api: process.env.EXPO_PUBLIC_API_LOCAL || 'http://localhost:4001',
      web: 'http://localhost:3000',
      internal: process.env.EXPO_PUBLIC_INTERNAL_LOCAL || 'http://localhost:8011',
    },
    '',
    stagingStripeKey,
  ),
  staging: environmentRow(
    {
      api: process.env.EXPO_PUBLIC_API_STAGING || 'https://api.staging.orvane.example',
      web: process.env.EXPO_PUBLIC_WEB_STAGING || 'http://app.staging.orvane.example:3000',
      internal: process.env.EXPO_PUBLIC_INTERNAL_STAGING || 'https://internal.staging.orvane.example',
    },
    stagingMixpanelToken,
    stagingStripeKey,
  ),
  staging2: environmentRow(
    {
      api: process.env.EXPO_PUBLIC_API_STAGING2 || 'https://api.staging2.orvane.example',
      web: process.env.EXPO_PUBLIC_WEB_STAGING2 || 'http://app.staging2.orvane.example:3000',
      internal: process.env.EXPO_PUBLIC_INTERNAL_STAGING2 || 'https://internal.staging2.orvane.example',
    },
    stagingMixpanelToken,
    stagingStripeKey,
  ),
  production: environmentRow(
    {
      api: process.env.EXPO_PUBLIC_API_PRODUCTION || 'https://api.orvane.example',
      web: process.env.EXPO_PUBLIC_WEB_PRODUCTION || 'https://app.orvane.example',
      internal: process.env.EXPO_PUBLIC_INTERNAL_PRODUCTION || 'https://internal.orvane.example',
    },
    process.env.EXPO_PUBLIC_MIXPANEL_TOKEN_PRODUCTION ?? '',
    process.env.EXPO_PUBLIC_STRIPE_KEY_PRODUCTION ?? '',
  ),
};

export const config = {
  ...environmentObj[currentEnvironment],
  productContextConfig: {
    catering: CATERING_ENABLED,
    pantrio: PANTRIO_ENABLED,
    snacks: SNACKS_ENABLED,
  },
};

/** The web application's hosts whose links this application opens. */
export const LINK_HOSTS = [
  process.env.EXPO_PUBLIC_LINK_HOST || 'app.orvane.example',
  process.env.EXPO_PUBLIC_LINK_HOST_BETA,
  process.env.EXPO_PUBLIC_LINK_HOST_BETA2,
].filter((host) => !!host);

const pickupBannerSetting: string =
  process.env.EXPO_PUBLIC_PICKUP_BANNER_COMPANY_IDS || (currentEnvironment === 'local' ? '31' : '');
/** The companies whose order review, in the older interface, names the office where the order is picked up. */
export const pickupBannerCompanyIds = (pickupBannerSetting.match(/\d+/g) ?? []).map(Number);

export const APP_NAME_URL_INDEX = 1;
export const SUPPORT_ADDRESS = process.env.EXPO_PUBLIC_SUPPORT_ADDRESS || 'support@orvane.example';
export const CONTACT_US_URL = `mailto: ${SUPPORT_ADDRESS}`;
export const GOOGLE_SSO_CONSTANTS = {
  webClientId:
    process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ||
    '000000000000-abcdefghijklmnopqrstuvwxyz012345.apps.googleusercontent.com',
  iosClientId:
    process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ||
    '000000000000-543210zyxwvutsrqponmlkjihgfedcba.apps.googleusercontent.com',
  scopes: ['email', 'profile'],
};
export const APP_STORE_LINK =
  process.env.EXPO_PUBLIC_APP_STORE_LINK || 'https://apps.apple.com/app/id0000000000';
export const PLAY_STORE_LINK =
  process.env.EXPO_PUBLIC_PLAY_STORE_LINK ||
  'https://play.google.com/store/apps/details?id=example.orvane.app';
export const API_DATE_FORMAT = 'YYYY-MM-DD';
export const HEADER_HEIGHT = 20;
