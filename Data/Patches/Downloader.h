#pragma once

#include <cstdint>
#include <filesystem>
#include <string>

#include "Data/Patches/Fwd.h"
#include "Engine/Core/Errors.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::Data {

// The server has no archive that leads from the local version to the latest.
struct UnknownLocalVersionException : Exception {
    UnknownLocalVersionException() : Exception("The server has no such file.") {}
};

// Fetches an archive of game data, and the two small files that describe it.
struct IDownloader {
    virtual ~IDownloader() = default;
    virtual Task<std::uint64_t> GetSizeAsync(std::string url) = 0;
    // The folder of the file must exist.
    virtual WebTransfer Download(const std::string& url, const std::filesystem::path& savePath) = 0;
    virtual Task<std::uint32_t> GetCrcAsync(std::string url) = 0;
};

class Downloader : public IDownloader {
public:
    // In seconds, for the small files.
    static constexpr double Timeout = 15;

    Task<std::uint64_t> GetSizeAsync(std::string url) override;
    WebTransfer Download(const std::string& url, const std::filesystem::path& savePath) override;
    Task<std::uint32_t> GetCrcAsync(std::string url) override;
};

}
