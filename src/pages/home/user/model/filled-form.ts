import { ref, type Ref } from 'vue'

interface Form {
  validate(answer: (valid: boolean) => void): void
}

/**
 * Whether a form can be sent: every field is filled and passes its rules. To be asked after each
 * entry; what is wrong shows under the fields.
 */
export function useFilledForm(form: Readonly<Ref<Form | null>>, data: Ref<Record<string, string>>) {
  const ready = ref(false)

  function check() {
    ready.value = false
    if (Object.values(data.value).every(Boolean))
      form.value?.validate((valid) => (ready.value = valid))
  }

  return { ready, check }
}
