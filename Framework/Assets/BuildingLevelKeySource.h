#pragma once

#include "Base/Types/LevelKeys.h"
#include "Engine/Injection/Argument.h"
#include "Framework/Pipeline/Sources/ISource.h"

// Views that show one kind of building.
namespace Nimb::Data {
class BuildingTable;
class TextRepo;
}

namespace Nimb::Framework {

class BuildingThumbnailLoader;

// On its first level.
struct SourceOption_BuildingKey {
    Base::BuildingKey BuildingKey;
};
struct SourceOption_BuildingLevelKey {
    Base::BuildingLevelKey BuildingLevelKey;
};

struct BuildingLevelKeyPlugDef : PlugDef {};
struct BuildingNamePlugDef : PlugDef {};
struct BuildingDescPlugDef : PlugDef {};
struct BuildingSizePlugDef : PlugDef {};
struct BuildingThumbnailPlugDef : PlugDef {};
struct BuildingLevelPlugDef : PlugDef {};
struct BuildingLevelUpTimeEstimatePlugDef : PlugDef {};

// Tells everything once.
class BuildingLevelKeySource : public ISource {
public:
    BuildingLevelKeySource(const SourceOption_BuildingLevelKey& option, const Data::BuildingTable& buildings,
                           const Data::TextRepo& texts, Later<BuildingThumbnailLoader> thumbnails)
        : _key(option.BuildingLevelKey), _buildings(buildings), _texts(texts), _thumbnails(thumbnails) {}

    bool TryConnect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;
    void Connect(const PlugDef& plugDef, IPipeEntrance<>& entrance) override;
    void Disconnect(const PlugDef&, IPipeEntrance<>& entrance) override { entrance.OnDisconnect(); }

private:
    using Tell = void (BuildingLevelKeySource::*)(IPipeEntrance<>& entrance) const;

    static Tell FindPlug(const PlugDef& plugDef);
    void TellKey(IPipeEntrance<>& entrance) const;
    void TellName(IPipeEntrance<>& entrance) const;
    void TellDesc(IPipeEntrance<>& entrance) const;
    void TellSize(IPipeEntrance<>& entrance) const;
    void TellThumbnail(IPipeEntrance<>& entrance) const;
    void TellLevel(IPipeEntrance<>& entrance) const;
    void TellLevelUpTime(IPipeEntrance<>& entrance) const;

    const Base::BuildingLevelKey _key;
    const Data::BuildingTable& _buildings;
    const Data::TextRepo& _texts;
    const Later<BuildingThumbnailLoader> _thumbnails;
};

class BuildingKeySource : public BuildingLevelKeySource {
public:
    BuildingKeySource(const SourceOption_BuildingKey& option, const Data::BuildingTable& buildings,
                      const Data::TextRepo& texts, Later<BuildingThumbnailLoader> thumbnails)
        : BuildingLevelKeySource({Base::BuildingLevelKey::One(option.BuildingKey)}, buildings, texts, thumbnails) {}
};

namespace BuildingSourceInstaller {

void InstallBindings(Container& container);

}

}
