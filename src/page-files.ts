const files = import.meta.glob<{ default: object }>([
  './pages/**/*.vue',
  '!./pages/**/components/**',
])

export async function loadPage(route: string) {
  const load = files[`./${route}.vue`] ?? (() => import('./pages/not-found.vue'))
  return (await load()).default
}
