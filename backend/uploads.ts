import { ok, under, type Handlers } from './answers'

/** Attachments that a station adds to the vouchers of its other terminals by scanning a code. */
export function uploads(): Handlers {
  const attached = new Map<string, string[]>()
  return under('/fuelrunapi/bc-finventory/fileUpload', {
    'POST /getQrCodeParam': ({ org, body }) =>
      ok(
        JSON.stringify({
          filePath: 'fuelrun/receipt',
          mgt: 'bc-finventory',
          extend: { title: '卸油单附件', orgCode: org.code, url: '/pages/common/uploadFile' },
          limitSize: 5,
          limit: 5,
          bucketName: 'vudez-bc-finventory-pre',
          qrCodeId: `QR${body.voucherNo}`,
        }),
      ),
    'POST /listObsKey': ({ body }) =>
      ok(
        (attached.get(body.voucherNo) ?? []).map((objectKey) => ({ objectKey, receiptStatus: 1 })),
      ),
    'POST /bindObsKey': ({ body }) => {
      attached.set(body.voucherNo, body.obsKeys)
      return ok(null, '保存成功')
    },
  })
}
