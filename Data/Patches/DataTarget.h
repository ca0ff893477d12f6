#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "Data/Patches/Fwd.h"

namespace Nimb::Data {

// The archive that leads from the game data on this device to the latest.
class DataTarget {
public:
    // The origin ends in "/". Without a local version it is the archive of all data. Throws a FormatException when the
    // target is no version.
    DataTarget(std::string origin, std::string localCommit, std::string targetCommit);

    const std::string& LocalCommit() const { return _localCommit; }
    const std::string& TargetCommit() const { return _targetCommit; }
    bool DownloadNeeded() const { return _localCommit != _targetCommit; }

    std::string DataUrl() const { return Url(".zip"); }
    std::string CrcUrl() const { return Url(".crc"); }
    std::string SizeUrl() const { return Url(".size"); }

    // Reports take no larger numbers.
    std::optional<std::int32_t> Size() const { return _size; }
    void SetSize(std::uint64_t size) { _size = static_cast<std::int32_t>(size); }

private:
    std::string Url(const char* extension) const;

    std::string _origin;
    std::string _localCommit;
    std::string _targetCommit;
    std::optional<std::int32_t> _size;
};

}
