/** Asked before a forgotten password is replaced. */
export const resetQuestion = {
  title: '是否重置密码?',
  message: '重置密码后，已登录的员工APP及WEB端将被强制退出登录，请谨慎操作。',
  once: true,
}
