import { ok, under, type Handlers } from './answers'
import { asset, type Chain } from './data/chain'

const bucketName = 'vudez-bc-finventory-pre'
const deliveryNote = 'fuelrun/receipt/油品送货单.pdf'

/** Attachments that a station adds to the vouchers of its other terminals by scanning a code. */
export function uploads({ files }: Chain): Handlers {
  files.set(`${bucketName}:${deliveryNote}`, {
    type: 'application/pdf',
    bytes: asset('manual.pdf'),
  })
  /** By voucher; each comes with its delivery note. */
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
          bucketName,
          qrCodeId: `QR${body.voucherNo}`,
        }),
      ),
    'POST /listObsKey': ({ body }) =>
      ok(
        (attached.get(body.voucherNo) ?? [deliveryNote]).map((objectKey) => ({
          objectKey,
          receiptStatus: 1,
        })),
      ),
    'POST /bindObsKey': ({ body }) => {
      attached.set(body.voucherNo, body.obsKeys)
      return ok(null, '保存成功')
    },
  })
}
