/*
 * Turns a link into a QR code and shows it through a UIImage, owning the texture and the sprite
 * until the next code replaces them.
 */
#include "Features/Sharing/QRCodeImage.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<QRCodeImage> registeredQRCodeImage;
}

void QRCodeImage::SetQRCode(const std::string& url, QrLevel level) {
    _qrCodeTexture = MakeOwned<Texture2D>(MakeQrCode(url, level));
    _sprite = MakeOwned<Sprite>(*_qrCodeTexture);
    _image->Sprite = *_sprite;
    _image->Owner().SetActive(true);
}

void QRCodeImage::HideQRCode() { _image->Owner().SetActive(false); }

void QRCodeImage::Describe(ComponentRecord<QRCodeImage>& record) { record.Fields<&QRCodeImage::_image>(); }

}
