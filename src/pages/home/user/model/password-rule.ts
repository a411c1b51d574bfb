import type { FormRule } from '@/ui/components/cl-form/check-fields'

const kinds = [/[A-Z]/, /[a-z]/, /\d/, /[^A-Za-z\d]/]

const isStrong = (password: string) =>
  /^.{8,16}$/su.test(password) && kinds.filter((kind) => kind.test(password)).length >= 3

export const passwordAdvice =
  '密码必须是8-16位的大写、小写英文字母、数字、字符等三种或以上组合（不能是纯数字，区分大小写）'

/** What a new password has to be. */
export const passwordRule: FormRule = {
  validator: (_, value, callback) =>
    callback(isStrong(String(value)) ? undefined : '您输入的密码不符合密码设置要求'),
}

/** The new password once more. */
export const repeatedRule = (password: () => string): FormRule => ({
  validator: (_, value, callback) =>
    callback(value === password() ? undefined : '确认密码与新密码输入不一致'),
})
