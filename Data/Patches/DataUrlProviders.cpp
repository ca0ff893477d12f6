/*
 * Finds the latest version of the data and the folder of the archive that leads to it. The static
 * provider reads a catalog and decides here whether there is a delta for the local version, while
 * the develop provider asks for one version by name and chooses a folder by whether a local
 * version exists. Both end in a DataTarget, which refuses a malformed version.
 */
#include "Data/Patches/DataUrlProviders.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Data/Patches/TextLines.h"
#include "Engine/Core/Random.h"
#include "Engine/Core/Text.h"
#include "Engine/Web/WebRequest.h"

namespace Nimb::Data {

namespace {

constexpr DebugLogger staticProviderLogger("StaticDataUrlProvider");
constexpr DebugLogger developProviderLogger("DevelopDataUrlProvider");

std::string WithSlash(std::string origin) { return origin.ends_with('/') ? origin : origin + "/"; }

// The address is taken by value, so that the coroutine has its own copy while it waits.
Task<std::string> ReadAsync(std::string url) {
    const WebTransfer transfer({.Url = url, .Timeout = 30});
    co_await transfer.WaitAsync();
    if (transfer.Result() != WebResult::Success) throw IoException(url + ": " + transfer.Error());
    co_return transfer.Body();
}

// The first line names the latest version up to its first dot, the others the deltas by the
// version they start from. With the lines "B.zip" and "A_B.zip", a local A leads to the delta, a
// local C to the archive of all data, and a local B to no download.
DataTarget ReadCatalog(const std::string& folder, const std::string& localCommit, const std::string& catalog) {
    const std::vector<std::string> lines = ToLines(catalog);
    const std::size_t end = lines.front().find('.');
    if (end == std::string::npos) throw FormatException("The catalog of the data names no version.");
    const std::string latest = lines.front().substr(0, end);
    // An empty local version is ruled out first, because every line starts with an empty text.
    const bool hasDelta = !localCommit.empty() && std::any_of(lines.begin() + 1, lines.end(), [&](const auto& line) {
        return line.starts_with(localCommit);
    });
    return {folder, latest == localCommit || hasDelta ? localCommit : "", latest};
}

}

// The list is copied rather than moved, because its size is read among the same arguments, whose
// order of evaluation is open.
StaticDataUrlProvider::StaticDataUrlProvider(std::vector<std::string> originList)
    : StaticDataUrlProvider(originList, Random::Range(0, static_cast<int>(originList.size()))) {}

StaticDataUrlProvider::StaticDataUrlProvider(std::vector<std::string> originList, std::size_t firstIndex)
    : _originList(std::move(originList)), _currentIndex(firstIndex) {
    // GetOrigin relies on this, as it divides by the size of the list.
    if (_originList.empty()) throw ArgumentException("No server has the data.");
}

std::string StaticDataUrlProvider::GetOrigin() {
    const std::string& origin = _originList[_currentIndex];
    // Moves on before the answer is known, so the next call asks another server if there is one.
    // Three servers with a start at 2 are asked in the order 2, 0, 1.
    _currentIndex = (_currentIndex + 1) % _originList.size();
    return WithSlash(origin);
}

Task<DataTarget> StaticDataUrlProvider::GetDownloadPath(std::string localCommit) {
    const std::string origin = GetOrigin();
    const std::string url = origin + "index/catalog.txt";
    staticProviderLogger.Info(nullptr, "받아올 수 있는 파일 목록을 확인합니다: " + url);
    co_return ReadCatalog(origin + "files/", localCommit, co_await ReadAsync(url));
}

std::string StaticDataUrlProvider::ToString() const { return Join(", ", _originList); }

DevelopDataUrlProvider::DevelopDataUrlProvider(std::string origin, std::string commitIsh)
    : _origin(WithSlash(std::move(origin))), _commitIsh(std::move(commitIsh)) {}

Task<DataTarget> DevelopDataUrlProvider::GetDownloadPath(std::string localCommit) {
    const std::string folder = _origin + (localCommit.empty() ? "seed/" : "patch/");
    const std::string url = _origin + "version/" + _commitIsh;
    developProviderLogger.Info(nullptr, "대응하는 커밋이 무엇인지 확인합니다: " + url);
    // Anything after the 40 signs of a version, such as a line break, is cut off. A shorter answer
    // is refused by DataTarget.
    const std::string version = (co_await ReadAsync(url)).substr(0, 40);
    developProviderLogger.Info(nullptr, "최신 커밋 응답이 돌아왔습니다: " + version);
    co_return DataTarget(folder, std::move(localCommit), version);
}

}
