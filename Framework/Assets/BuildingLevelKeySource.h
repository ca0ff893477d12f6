/*
 * Declares what a view can ask about a building and the sources that answer. An option struct says
 * which building is meant, by key, by key and level, or by village record, and the matching source
 * is constructed from it. The plug structs are empty: their types alone tell one question from
 * another.
 */
#pragma once

#include "Base/Types/LevelKeys.h"
#include "Engine/Injection/Argument.h"
#include "Framework/Pipeline/Sources/RecordSource.h"

// Views that show one kind of building.
namespace Nimb::Data {
// Names suffice here, as the constructors below take both by reference.
class BuildingTable;
class TextRepo;
}

namespace Nimb::Framework {

class BuildingThumbnailLoader;

// On its first level.
struct SourceOption_BuildingKey {
    // The qualified type is needed because the member bears the same name.
    Base::BuildingKey BuildingKey;
};
struct SourceOption_BuildingLevelKey {
    Base::BuildingLevelKey BuildingLevelKey;
};

// Says which building it is.
struct ButtonClickPlugDef : ButtonPlugDef {};
struct BuildingLevelKeyPlugDef : PlugDef {};
struct BuildingNamePlugDef : PlugDef {};
struct BuildingDescPlugDef : PlugDef {};
struct BuildingSizePlugDef : PlugDef {};
struct BuildingThumbnailPlugDef : PlugDef {};
// Answered by two sources: from the key for a kind of building, from the record for one that
// stands.
struct BuildingLevelPlugDef : PlugDef {};
struct BuildingLevelUpTimeEstimatePlugDef : PlugDef {};

class BuildingLevelKeySource : public RecordSource {
public:
    BuildingLevelKeySource(const SourceOption_BuildingLevelKey& option, const Data::BuildingTable& buildings,
                           const Data::TextRepo& texts, Later<BuildingThumbnailLoader> thumbnails);
};

// Adds nothing of its own: it turns the key into that of level one and leaves the rest to its
// base.
class BuildingKeySource : public BuildingLevelKeySource {
public:
    BuildingKeySource(const SourceOption_BuildingKey& option, const Data::BuildingTable& buildings,
                      const Data::TextRepo& texts, Later<BuildingThumbnailLoader> thumbnails)
        : BuildingLevelKeySource({Base::BuildingLevelKey::One(option.BuildingKey)}, buildings, texts, thumbnails) {}
};

// One that stands in a village.
struct SourceOption_SegmentRecord {
    // Shared, so the record cannot vanish while a source still reads it, and const, so views
    // cannot change it.
    std::shared_ptr<const Model::SegmentRecord> SegmentRecord;
};
struct BuildingConstructionCompleteTimePlugDef : PlugDef {};

class SegmentRecordSource : public RecordSource {
public:
    explicit SegmentRecordSource(const SourceOption_SegmentRecord& option);
};

namespace BuildingSourceInstaller {

void InstallBindings(Container& container);

}

}
