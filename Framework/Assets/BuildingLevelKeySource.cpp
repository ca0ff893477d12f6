/*
 * Supplies views with the facts about a building, one for each kind of plug.
 * BuildingLevelKeySource takes them from the building table and the texts, SegmentRecordSource
 * from the record of a building that stands in a village. The constructors register one function
 * for each plug, and the installer ties each option type to the source that it creates.
 */
#include "Framework/Assets/BuildingLevelKeySource.h"

#include <fmt/format.h>

#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Texts/TextRepo.h"
#include "Framework/Assets/ItemIcons.h"
#include "Framework/Pipeline/Sources/SourceBuilder.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Framework {

namespace {

// Views that take no picture do without.
void PushThumbnail(IPipeEntrance<>& entrance, const BuildingThumbnailLoader& thumbnails, const std::string& icon) {
    using Loading = decltype(thumbnails.LoadAsync(icon));
    // The entrance's type tells which picture the view takes. One that accepts a running load gets
    // that, otherwise a sprite is loaded on the spot. An entrance that accepts both gets only the
    // first.
    if (auto* later = dynamic_cast<IPipeEntrance<Loading>*>(&entrance)) {
        later->ProcessInput(thumbnails.LoadAsync(icon));
    } else if (auto* atOnce = dynamic_cast<IPipeEntrance<Handle<Sprite>>*>(&entrance)) {
        atOnce->ProcessInput(thumbnails.Load(icon));
    }
}

}

BuildingLevelKeySource::BuildingLevelKeySource(const SourceOption_BuildingLevelKey& option,
                                               const Data::BuildingTable& buildings, const Data::TextRepo& texts,
                                               Later<BuildingThumbnailLoader> thumbnails) {
    // Copied, and captured by value below, so the functions do not depend on the option. They do
    // refer to the table row and the texts, which must outlive them.
    const BuildingLevelKey key = option.BuildingLevelKey;
    const Data::BuildingInfo& building = buildings[key.BuildingKey];
    GiveOnClick<ButtonClickPlugDef>([key] { return key.BuildingKey; });
    Give<BuildingLevelKeyPlugDef>([key] { return key; });
    Give<BuildingNamePlugDef>([&] { return texts[building.Name]; });
    Give<BuildingDescPlugDef>([&] { return texts[building.Desc]; });
    // A building 3 wide and 5 deep reads 3X5.
    Give<BuildingSizePlugDef>([&building] {
        const auto size = building.Size();
        return fmt::format("{}X{}", size.X.GetValue(), size.Z.GetValue());
    });
    Give<BuildingLevelPlugDef>([key] { return key.Level; });
    // Looked up by building and level together, since the time belongs to the level, while name
    // and size come from the building's own row.
    Give<BuildingLevelUpTimeEstimatePlugDef>([key, &buildings] { return buildings[key].NeedTime(); });
    // Add in place of Give, because the kind of value depends on the entrance. The loader is
    // fetched only when this function runs. The picture is pushed once, so the subscription
    // returned is an empty one.
    Add<BuildingThumbnailPlugDef>([&building, thumbnails](const PlugDef&, IPipeEntrance<>& entrance) {
        PushThumbnail(entrance, *thumbnails, building.Icon);
        return Subscription();
    });
}

SegmentRecordSource::SegmentRecordSource(const SourceOption_SegmentRecord& option) {
    // A copy of the shared pointer in each function keeps the record alive.
    const auto segment = option.SegmentRecord;
    Give<BuildingLevelPlugDef>([segment] { return segment->Level; });
    Give<BuildingConstructionCompleteTimePlugDef>([segment] {
        // The time is optional, and this plug has no value to give without it. Views should
        // connect it only for a segment under construction.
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

// Names all nine plug types that the header declares.
const RegisterPlugs<ButtonClickPlugDef, BuildingConstructionCompleteTimePlugDef, BuildingLevelKeyPlugDef,
                    BuildingNamePlugDef, BuildingDescPlugDef, BuildingSizePlugDef, BuildingThumbnailPlugDef,
                    BuildingLevelPlugDef, BuildingLevelUpTimeEstimatePlugDef>
    registeredBuildingPlugs;

}

}
