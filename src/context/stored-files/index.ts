export * from './object-storage'
export * from './pictures'
export * from './references'
export * from './upload-items'
