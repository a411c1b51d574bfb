/** The app as phones and stores know it. */
export const manifest = {
  name: 'Quellin',
  description: '员工手机端应用，用以辅助站级营业员，经理的业务管理功能。',
  version: '1.8.2',
  versionCode: 4700,
  orientation: 'portrait-primary',
  statusBar: { immersive: true, text: 'dark', background: '#ffffff' },
  safeArea: { background: '#ffffff', bottom: 'auto' },
  swipeClosesPage: true,
  inlineVideo: true,
} as const

/** From here on: what the phone packages declare, once they are built. The pages read none of it. */
export const androidManifest = {
  minSdk: 21,
  processors: ['armeabi-v7a', 'arm64-v8a', 'x86'],
  privacyPrompt: true,
  permissions: [
    'android.permission.NFC',
    'android.permission.INTERNET',
    'android.permission.ACCESS_NETWORK_STATE',
    'android.permission.CHANGE_NETWORK_STATE',
    'android.permission.ACCESS_WIFI_STATE',
    'android.permission.CHANGE_WIFI_STATE',
    'android.permission.CAMERA',
    'android.permission.FLASHLIGHT',
    'android.permission.VIBRATE',
    'android.permission.WAKE_LOCK',
    'android.permission.READ_PHONE_STATE',
    'android.permission.CALL_PHONE',
    'android.permission.GET_ACCOUNTS',
    'android.permission.READ_LOGS',
    'android.permission.READ_EXTERNAL_STORAGE',
    'android.permission.WRITE_EXTERNAL_STORAGE',
    'android.permission.MOUNT_UNMOUNT_FILESYSTEMS',
    'android.permission.WRITE_SETTINGS',
    'android.permission.INSTALL_PACKAGES',
    'android.permission.REQUEST_INSTALL_PACKAGES',
    'android.permission.ACCESS_COARSE_LOCATION',
    'android.permission.ACCESS_FINE_LOCATION',
    'android.permission.RECORD_AUDIO',
    'com.huawei.android.launcher.permission.CHANGE_BADGE',
  ],
  features: ['android.hardware.camera', 'android.hardware.camera.autofocus'],
} as const

export const iosManifest = {
  devices: ['iphone', 'ipad'],
  advertisingIdentifier: false,
  /** Schemes of other apps that this one may look for. */
  queriedSchemes: ['VITE_COMPANION_SCHEME'],
  /** What the system tells the user when it asks for a permission. */
  usageDescriptions: {
    NSPhotoLibraryUsageDescription: '',
    NSPhotoLibraryAddUsageDescription: '',
    NSCameraUsageDescription: '',
    NSRemindersUsageDescription: '',
  },
} as const

interface NativePart {
  platforms: readonly ('android' | 'ios')[]
  version?: string
  /** The build settings that hold its keys. */
  keys?: readonly string[]
}

/** Native plugins by the names under which the app calls them. */
export const nativePlugins: Record<string, NativePart> = {
  'Quellin-Phone': { platforms: ['android', 'ios'] },
  'Quellin-NFC': { platforms: ['android', 'ios'] },
  'vardo-pontis': { platforms: ['android'] },
  'vardo-bdLbs': { platforms: ['android'] },
  'vardo-aliAuth': { platforms: ['android'] },
  'AP-FaceDetectModule': { platforms: ['android', 'ios'], version: '1.2.8' },
  'JG-JCore': { platforms: ['android', 'ios'], keys: ['VITE_PUSH_KEY'] },
  'JG-JPush': { platforms: ['android', 'ios'] },
}

/** What the phone's system or a kit built into the package does for the app. */
export const nativeModules: Record<string, NativePart> = {
  baiduMap: {
    platforms: ['android', 'ios'],
    keys: ['VITE_MAP_KEY_ANDROID', 'VITE_MAP_KEY_IOS'],
  },
  mp3Recording: { platforms: ['android'] },
}
