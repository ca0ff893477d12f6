#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Native/Sharing/QrCode.h"
#include "Features/Sharing/Fwd.h"

namespace Nimb::Game {

// Shows a link as a code that phones read.
class QRCodeImage : public Component {
public:
    void SetQRCode(const std::string& url, QrLevel level = QrLevel::L);
    void HideQRCode();
    static void Describe(ComponentRecord<QRCodeImage>& record);

private:
    Handle<UIImage> _image;
    Owned<Texture2D> _qrCodeTexture;
    Owned<Sprite> _sprite;
};

}
