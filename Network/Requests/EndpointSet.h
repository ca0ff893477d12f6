#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "Data/Patches/Fwd.h"
#include "Network/Requests/Endpoint.h"

// Where the three kinds of servers are. The app's metadata names them.
namespace Nimb::Network {

struct IApiEndpointSet {
    virtual ~IApiEndpointSet() = default;
    virtual Endpoint GameApi() const = 0;
};

// Knows where the assets lie that come after the installation.
struct ICataloguedUrlProvider {
    virtual ~ICataloguedUrlProvider() = default;
    virtual bool HasRemoteUrl() const = 0;
    virtual std::string GetRemoteUrl() = 0;
};

// Several servers take turns.
class StaticCataloguedUrlProvider : public ICataloguedUrlProvider {
public:
    // There are no assets to load without a list.
    explicit StaticCataloguedUrlProvider(std::optional<std::vector<std::string>> originList)
        : _originList(std::move(originList)) {}

    bool HasRemoteUrl() const override { return _originList.has_value(); }
    // Throws an Exception without a list, and an IndexOutOfRangeException for an empty one.
    std::string GetRemoteUrl() override;
    std::string ToString() const;

private:
    std::optional<std::vector<std::string>> _originList;
    std::size_t _currentIndex = 0;
};

// A developers' server with the assets of all versions.
class DevelopCataloguedUrlProvider : public ICataloguedUrlProvider {
public:
    DevelopCataloguedUrlProvider(std::string assetCatalogOrigin, std::string assetCatalogVersion)
        : _assetCatalogOrigin(std::move(assetCatalogOrigin)), _assetCatalogVersion(std::move(assetCatalogVersion)) {}

    bool HasRemoteUrl() const override { return true; }
    std::string GetRemoteUrl() override;
    std::string ToString() const { return _assetCatalogOrigin + " : " + _assetCatalogVersion; }

private:
    std::string _assetCatalogOrigin;
    std::string _assetCatalogVersion;
};

class EndpointSet : public IApiEndpointSet {
public:
    EndpointSet(std::string gameServer, std::shared_ptr<Data::IDataUrlProvider> dataUrlProvider,
                std::shared_ptr<ICataloguedUrlProvider> cataloguedUrlProvider)
        : DataUrlProvider(std::move(dataUrlProvider)),
          CataloguedUrlProvider(std::move(cataloguedUrlProvider)),
          _gameServer(std::move(gameServer)) {}
    static EndpointSet Static(std::string gameServer, std::vector<std::string> patchOrigins,
                              std::optional<std::vector<std::string>> assetOrigins);

    std::shared_ptr<Data::IDataUrlProvider> DataUrlProvider;
    std::shared_ptr<ICataloguedUrlProvider> CataloguedUrlProvider;

    Endpoint GameApi() const override { return Endpoint::ParseOriginAsGrpc(_gameServer); }

private:
    std::string _gameServer;
};

}
