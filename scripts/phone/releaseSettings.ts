type Settings = Record<string, string | undefined>;
type System = 'android' | 'ios';

interface Form {
  pattern: RegExp;
  example: string;
}

interface Rule {
  name: string;
  form?: Form;
  /** What the release lacks without this setting. If this is missing, the setting is required. */
  lack?: string;
}

const HOST: Form = {
  pattern: /^https:\/\/[^/\s]+$/,
  example: 'https://api.example.com, without a path or "/" at the end',
};
/** Staging may use plain HTTP: the app only recognises the web host's pages by their address. */
const WEB_HOST: Form = { ...HOST, pattern: /^https?:\/\/[^/\s]+$/ };
const FOLDER: Form = {
  pattern: /^https:\/\/\S*[^/\s]$/,
  example: 'https://images.example.com, without "/" at the end',
};
const DOMAIN: Form = {
  pattern: /^[^/:@\s]+$/,
  example: 'app.example.com, without "https://", "/", "@" or a port',
};
/** Without "https://" a phone can't open the page, and shows no error. */
const PAGE: Form = { pattern: /^https?:\/\/\S+$/, example: 'https://www.example.com/page' };

const SIGNING: Record<System, string[]> = {
  android: ['ANDROID_KEYSTORE', 'ANDROID_KEYSTORE_PASSWORD', 'ANDROID_KEY_ALIAS', 'ANDROID_KEY_PASSWORD'],
  ios: ['APPLE_TEAM_ID'],
};
const OF_SYSTEM: Record<System, Rule[]> = {
  android: [{ name: 'GOOGLE_SERVICES_FILE', lack: 'push messages' }],
  ios: [
    { name: 'EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID', lack: 'signing in with Google' },
    { name: 'GOOGLE_SERVICES_FILE_IOS', lack: 'push messages' },
  ],
};

function listRules(system: System, environment: string, settings: Settings): Rule[] {
  const hosts = environment.toUpperCase();
  // Both stagings share their keys.
  const keys = environment === 'production' ? 'PRODUCTION' : 'STAGING';
  const betas = ['EXPO_PUBLIC_LINK_HOST_BETA', 'EXPO_PUBLIC_LINK_HOST_BETA2'];
  return [
    { name: `EXPO_PUBLIC_API_${hosts}`, form: HOST },
    { name: `EXPO_PUBLIC_INTERNAL_${hosts}`, form: HOST },
    { name: `EXPO_PUBLIC_WEB_${hosts}`, form: WEB_HOST },
    { name: 'EXPO_PUBLIC_LINK_HOST', form: DOMAIN },
    ...betas.filter((name) => settings[name]).map((name) => ({ name, form: DOMAIN })),
    { name: 'EXPO_PUBLIC_STAFF_DOMAIN', form: DOMAIN },
    { name: 'EXPO_PUBLIC_SUPPORT_ADDRESS' },
    { name: 'EXPO_PUBLIC_TERMS_URL', form: PAGE },
    { name: 'EXPO_PUBLIC_PRIVACY_URL', form: PAGE },
    ...SIGNING[system].map((name) => ({ name })),
    { name: `EXPO_PUBLIC_STRIPE_KEY_${keys}`, lack: 'paying by card' },
    {
      name: 'EXPO_PUBLIC_IMAGE_SERVICE_URL',
      form: FOLDER,
      lack: 'the pictures of the introduction and the guide',
    },
    { name: 'EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID', lack: 'signing in with Google' },
    ...OF_SYSTEM[system],
  ];
}

/**
 * Checks the settings: `faults` prevent a release, and `lacks` are features that it won't have. Prints only names,
 * because some values are secret.
 */
export function checkSettings(system: System, environment: string, settings: Settings) {
  const faults: string[] = [];
  const lacks: string[] = [];
  for (const { name, form, lack } of listRules(system, environment, settings)) {
    const value = settings[name];
    if (!value && lack) lacks.push(`${lack} (${name})`);
    else if (!value) faults.push(`${name} is missing.`);
    else if (value.includes('orvane.example')) faults.push(`${name} still has the value of .env.example.`);
    else if (form && !form.pattern.test(value)) faults.push(`${name} must look like ${form.example}.`);
  }
  return { faults, lacks };
}
