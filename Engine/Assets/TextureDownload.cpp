#include "Engine/Assets/TextureDownload.h"

#include "Engine/Tasks/Await.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::Engine {

Task<TextureDownload> DownloadTextureAsync(std::string url, double timeout, std::int64_t largestSize) {
    const WebTransfer transfer({.Url = std::move(url), .Timeout = timeout, .LargestSize = largestSize});
    co_await transfer.WaitAsync();
    if (transfer.Result() != WebResult::Success) co_return TextureDownload{nullptr, transfer.Error()};
    const std::function<Image()> decode = [file = transfer.Body()] {
        return DecodeImage({reinterpret_cast<const std::uint8_t*>(file.data()), file.size()});
    };
    try {
        co_return TextureDownload{MakeOwned<Texture2D>(co_await RunOnWorker(decode), Mipmaps::Generate)};
    } catch (const Exception& error) {
        co_return TextureDownload{nullptr, error.Message()};
    }
}

}
