/*
 * Has libqrencode turn the text into modules and paints each dark one as a black square on an
 * image that starts out white.
 */
#include "Engine/Native/Sharing/QrCode.h"

#include <qrencode.h>

#include <memory>

#include "Engine/Core/Errors.h"

namespace Nimb::Engine {

Image MakeQrCode(const std::string& text, QrLevel level, int pixelsPerModule) {
    constexpr int border = 4;
    // The length goes along, so a zero byte within the text is encoded too.
    const std::unique_ptr<QRcode, decltype(&QRcode_free)> code(
        QRcode_encodeData(static_cast<int>(text.size()), reinterpret_cast<const unsigned char*>(text.data()), 0,
                          level == QrLevel::L ? QR_ECLEVEL_L : QR_ECLEVEL_M),
        &QRcode_free);
    if (!code) throw ArgumentException("No QR code can hold this text.");
    const int side = (code->width + 2 * border) * pixelsPerModule;
    Image image(side, side, {255, 255, 255, 255});
    for (int y = 0; y < code->width * pixelsPerModule; ++y) {
        for (int x = 0; x < code->width * pixelsPerModule; ++x) {
            // With 8 pixels per module, x = 17 and y = 9 read column 2 of row 1.
            const bool isDark = code->data[y / pixelsPerModule * code->width + x / pixelsPerModule] & 1;
            // Codes begin at the top, pictures at the bottom.
            const int offset = border * pixelsPerModule;
            // A code 21 modules wide makes a side of 232, so y = 0 lands in row 199.
            if (isDark) image.At(x + offset, side - 1 - y - offset) = {0, 0, 0, 255};
        }
    }
    return image;
}

}
