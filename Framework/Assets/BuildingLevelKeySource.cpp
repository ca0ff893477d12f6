#include "Framework/Assets/BuildingLevelKeySource.h"

#include <fmt/format.h>

#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Texts/TextRepo.h"
#include "Framework/Assets/ItemIcons.h"
#include "Framework/Pipeline/Sources/SourceBuilder.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Framework {

BuildingLevelKeySource::BuildingLevelKeySource(const SourceOption_BuildingLevelKey& option,
                                               const Data::BuildingTable& buildings, const Data::TextRepo& texts,
                                               Later<BuildingThumbnailLoader> thumbnails) {
    const BuildingLevelKey key = option.BuildingLevelKey;
    const Data::BuildingInfo& building = buildings[key.BuildingKey];
    GiveOnClick<ButtonClickPlugDef>([key] { return key.BuildingKey; });
    Give<BuildingLevelKeyPlugDef>([key] { return key; });
    Give<BuildingNamePlugDef>([&] { return texts[building.Name]; });
    Give<BuildingDescPlugDef>([&] { return texts[building.Desc]; });
    Give<BuildingSizePlugDef>([&building] {
        const auto size = building.Size();
        return fmt::format("{}X{}", size.X.GetValue(), size.Z.GetValue());
    });
    Give<BuildingLevelPlugDef>([key] { return key.Level; });
    Give<BuildingLevelUpTimeEstimatePlugDef>([key, &buildings] { return buildings[key].NeedTime(); });
    Give<BuildingThumbnailPlugDef>(
        [&building, thumbnails] { return (*thumbnails).LoadAsync(building.Icon); },
        [&building, thumbnails] { return Handle<Sprite>((*thumbnails).Load(building.Icon)); });
}

SegmentRecordSource::SegmentRecordSource(const SourceOption_SegmentRecord& option) {
    const auto segment = option.SegmentRecord;
    Give<BuildingLevelPlugDef>([segment] { return segment->Level; });
    Give<BuildingConstructionCompleteTimePlugDef>([segment] {
        if (!segment->ConstructionCompleteTime) throw MissingObjectException("Nobody builds there.");
        return *segment->ConstructionCompleteTime;
    });
}

void BuildingSourceInstaller::InstallBindings(Container& container) {
    BindSource<SourceOption_BuildingKey, BuildingKeySource>(container);
    BindSource<SourceOption_BuildingLevelKey, BuildingLevelKeySource>(container);
    BindSource<SourceOption_SegmentRecord, SegmentRecordSource>(container);
}

namespace {

const RegisterPlugs<ButtonClickPlugDef, BuildingConstructionCompleteTimePlugDef, BuildingLevelKeyPlugDef,
                    BuildingNamePlugDef, BuildingDescPlugDef, BuildingSizePlugDef, BuildingThumbnailPlugDef,
                    BuildingLevelPlugDef, BuildingLevelUpTimeEstimatePlugDef>
    registeredBuildingPlugs;

}

}
