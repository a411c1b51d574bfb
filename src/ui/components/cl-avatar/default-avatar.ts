export const defaultAvatarPath = '/assets/default-avatar.e14dceb9.png'
