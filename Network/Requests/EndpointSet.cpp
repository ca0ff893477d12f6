/*
 * Builds the addresses from which the game loads its assets. StaticCataloguedUrlProvider goes
 * round a list of origins and remembers its place, while DevelopCataloguedUrlProvider puts a
 * version into the path of a single origin. EndpointSet::Static wraps fixed lists in providers,
 * which copies of the set share, and with them the place in the list.
 */
#include "Network/Requests/EndpointSet.h"

#include "Data/Files/BuildFiles.h"
#include "Data/Patches/DataUrlProviders.h"
#include "Engine/Core/Errors.h"

namespace Nimb::Network {

namespace {

std::string WithSlash(std::string origin) {
    if (!origin.ends_with('/')) origin += '/';
    return origin;
}

}

std::string StaticCataloguedUrlProvider::GetRemoteUrl() {
    if (!_originList) throw Engine::Exception("어드레서블 주소가 없습니다.");
    if (_originList->empty()) throw Engine::IndexOutOfRangeException("The list of asset origins is empty.");
    const std::string& origin = (*_originList)[_currentIndex];
    // With two origins, successive calls use 0, 1, 0 and so on. The remainder keeps the index
    // inside the list.
    _currentIndex = (_currentIndex + 1) % _originList->size();
    return WithSlash(origin) + "files";
}

std::string StaticCataloguedUrlProvider::ToString() const {
    if (!_originList) return "Empty";
    std::string text;
    for (const std::string& origin : *_originList) text += (text.empty() ? "" : ", ") + origin;
    return text;
}

std::string DevelopCataloguedUrlProvider::GetRemoteUrl() {
    // These two versions stand for the one that AssetVersionReader reads; any other goes into the
    // path as it is.
    const bool isEmbedded = _assetCatalogVersion == "COMMIT" || _assetCatalogVersion == "9.9.9";
    return WithSlash(_assetCatalogOrigin) + (isEmbedded ? Data::AssetVersionReader::Read() : _assetCatalogVersion) +
           "/Android";
}

EndpointSet EndpointSet::Static(std::string gameServer, std::vector<std::string> patchOrigins,
                                std::optional<std::vector<std::string>> assetOrigins) {
    return EndpointSet(std::move(gameServer), std::make_shared<Data::StaticDataUrlProvider>(std::move(patchOrigins)),
                       std::make_shared<StaticCataloguedUrlProvider>(std::move(assetOrigins)));
}

}
