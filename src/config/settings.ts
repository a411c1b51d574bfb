const env = import.meta.env as Record<string, string | undefined>

/** Settings of this build. `.env` lists them all and says what each is for. */
export const settings = {
  host: env.VITE_HOST ?? '',
  storageHost: env.VITE_STORAGE_HOST ?? '',
  fileHost: env.VITE_FILE_HOST ?? '',
  packageHost: env.VITE_PACKAGE_HOST ?? '',
  defaultToken: env.VITE_DEFAULT_TOKEN ?? '',
  clientCredential: env.VITE_CLIENT_CREDENTIAL ?? '',
  sm4Key: env.VITE_SM4_KEY ?? '',
  companion: {
    packageName: env.VITE_COMPANION_PACKAGE ?? '',
    scheme: env.VITE_COMPANION_SCHEME ?? '',
    downloadPage: env.VITE_COMPANION_DOWNLOAD_PAGE ?? '',
    appCode: env.VITE_COMPANION_APP_CODE ?? '',
  },
  smsAccount: env.VITE_SMS_ACCOUNT ?? '',
  hotline: env.VITE_HOTLINE ?? '',
  paymentPrefix: env.VITE_PAYMENT_PREFIX ?? '',
  deliveryMap: {
    page: env.VITE_DELIVERY_MAP_PAGE ?? '',
    user: env.VITE_DELIVERY_MAP_USER ?? '',
  },
  samplePicture: env.VITE_SAMPLE_PICTURE ?? '',
  fieldManualPage: env.VITE_FIELD_MANUAL_PAGE ?? '',
} as const
