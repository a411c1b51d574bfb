/** Pictures that several screens share. */
export const appLogoPath = '/static/image/logo.png'
export const saveToAlbumIconPath = '/static/image/my/icon-5.png'
export const recommendRecordsIconPath = '/static/image/my/icon-6.png'
export const loginDeviceIconPath = '/static/image/my/devicon.png'
