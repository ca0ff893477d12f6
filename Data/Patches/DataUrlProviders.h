#pragma once

#include <string>
#include <vector>

#include "Data/Patches/DataTarget.h"
#include "Engine/Tasks/Task.h"

namespace Nimb::Data {

// Knows where the archives of the game data lie.
struct IDataUrlProvider {
    virtual ~IDataUrlProvider() = default;
    // How to come to the latest version from the local one, which is empty when there is none.
    virtual Task<DataTarget> GetDownloadPath(std::string localCommit) = 0;
    virtual std::string ToString() const = 0;
};

// Servers of plain files with a catalog. They take turns, starting anywhere.
class StaticDataUrlProvider : public IDataUrlProvider {
public:
    // At least one.
    explicit StaticDataUrlProvider(std::vector<std::string> originList);
    StaticDataUrlProvider(std::vector<std::string> originList, std::size_t firstIndex);

    Task<DataTarget> GetDownloadPath(std::string localCommit) override;
    std::string ToString() const override;

private:
    std::string GetOrigin();

    std::vector<std::string> _originList;
    std::size_t _currentIndex;
};

// A developers' server that makes an archive for any version it is asked for by name.
class DevelopDataUrlProvider : public IDataUrlProvider {
public:
    DevelopDataUrlProvider(std::string origin, std::string commitIsh);

    Task<DataTarget> GetDownloadPath(std::string localCommit) override;
    std::string ToString() const override { return _origin + " : " + _commitIsh; }

private:
    std::string _origin;
    std::string _commitIsh;
};

}
