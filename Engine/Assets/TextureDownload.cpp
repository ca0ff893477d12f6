/*
 * Downloads a picture, decodes it on a worker and makes a texture of it, turning a failed transfer
 * or an engine exception while decoding into an error text.
 */
#include "Engine/Assets/TextureDownload.h"

#include "Engine/Core/Errors.h"
#include "Engine/Rendering/ImageCodecs.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::Engine {

Task<TextureDownload> DownloadTextureAsync(std::string url, double timeout, std::int64_t largestSize) {
    const WebTransfer transfer({.Url = std::move(url), .Timeout = timeout, .LargestSize = largestSize});
    co_await transfer.WaitAsync();
    if (transfer.Result() != WebResult::Success) co_return TextureDownload{nullptr, transfer.Error()};
    const std::function<Image()> decode = [file = transfer.Body()] {
        constexpr int largestSide = 2048;
        const std::span bytes(reinterpret_cast<const std::uint8_t*>(file.data()), file.size());
        // The size is read before anything is unpacked, because a small file can hold a huge
        // picture. A side of 2048 passes, 2049 throws, and the catch below turns that into the
        // error.
        const auto [width, height] = ReadImageSize(bytes);
        if (std::max(width, height) > largestSide) throw FormatException("The picture is too large.");
        return DecodeImage(bytes);
    };
    try {
        co_return TextureDownload{MakeOwned<Texture2D>(co_await RunOnWorker(decode), Mipmaps::Generate)};
    } catch (const Exception& error) {
        co_return TextureDownload{nullptr, error.Message()};
    }
}

}
