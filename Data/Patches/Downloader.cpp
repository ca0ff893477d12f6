/*
 * Fetches the archive of the game data and the two small files beside it. The small ones are
 * awaited and decoded here, with a 404 kept apart from other failures, while the transfer of the
 * archive is handed to the caller, who has to wait for it and look at its result.
 */
#include "Data/Patches/Downloader.h"

#include <charconv>

#include "Engine/Core/Text.h"

namespace Nimb::Data {

namespace {

Task<std::string> FetchAsync(std::string url, std::string failure) {
    const WebTransfer transfer({.Url = std::move(url), .Timeout = Downloader::Timeout});
    co_await transfer.WaitAsync();
    // A server in trouble says nothing about the version, and whoever hears of an unknown one deletes the data.
    if (transfer.Status() == 404) throw UnknownLocalVersionException();
    if (transfer.Result() != WebResult::Success) throw IoException(failure);
    co_return transfer.Body();
}

std::uint64_t ParseSize(std::string_view text) {
    text = Trim(text);
    std::uint64_t size = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), size);
    // Nothing may follow the number, so "12 kB" throws, as do "-1", an empty text and a number
    // beyond 64 bits.
    if (error != std::errc() || end != text.data() + text.size()) {
        throw FormatException("The size of the data is no number.");
    }
    return size;
}

}

Task<std::uint64_t> Downloader::GetSizeAsync(std::string url) {
    co_return ParseSize(co_await FetchAsync(std::move(url), "File size request failed."));
}

WebTransfer Downloader::Download(const std::string& url, const std::filesystem::path& savePath) {
    return WebTransfer({.Url = url, .SaveTo = savePath});
}

Task<std::uint32_t> Downloader::GetCrcAsync(std::string url) {
    const std::string bytes = co_await FetchAsync(std::move(url), "Crc request failed.");
    if (bytes.size() < 4) throw ArgumentException("The checksum of the data is too short.");
    std::uint32_t crc = 0;
    // The lowest byte comes first, so the loop runs backwards: 78 56 34 12 gives 0x12345678. The
    // cast keeps bytes from 0x80 up from being widened as negative numbers.
    for (std::size_t i = 4; i-- > 0;) crc = crc << 8 | static_cast<std::uint8_t>(bytes[i]);
    co_return crc;
}

}
