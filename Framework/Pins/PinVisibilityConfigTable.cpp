/*
 * Supplies the rules for where each group is seen and how large its pins are. Default chooses one
 * table, either from the catalog or built by MakeStandard out of the list of groups. A handler
 * then looks up its row by key, turns the zoom levels into a range of distances and keeps the
 * curve.
 */
#include "Framework/Pins/PinVisibilityConfigTable.h"

#include <algorithm>
#include <array>
#include <limits>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Framework {

namespace {

const RegisterSettings<PinVisibilityConfigTable> registeredPinVisibilityConfigTable;

// What the player can collect at once comes before what is only nice to know.
constexpr std::array<std::pair<PinGroupKey, PinZoomLevelRange>, 15> StandardGroups{{
    {PinGroupKey::BlockPieceReward, {0, 2}},
    {PinGroupKey::ResidenceCollectBubble, {0, 2}},
    {PinGroupKey::ReceiveSpecialBlockGiftAvailableBubble, {0, 2}},
    {PinGroupKey::SendSpecialBlockGiftAvailableBubble, {0, 2}},
    {PinGroupKey::ConstructionProgress, {0, 2}},
    {PinGroupKey::SpecialBuildingNewBuffBubble, {0, 2}},
    {PinGroupKey::SpecialBuilding, {0, 2}},
    {PinGroupKey::ShopProductBubble, {0, 2}},
    {PinGroupKey::HomeLikeBubble, {0, 1}},
    {PinGroupKey::AttractionLike, {0, 1}},
    {PinGroupKey::Blueprint, {0, 1}},
    {PinGroupKey::PipoTalk, {0, 1}},
    {PinGroupKey::SiteGroupBubble, {0, 3}},
    {PinGroupKey::ResourceSiteBubble, {0, 3}},
    {PinGroupKey::CleanRobotPin, {0, 3}},
}};

// The table is allocated once and not freed, as Default hands out references to it for the rest of
// the run.
PinVisibilityConfigTable& MakeStandard() {
    auto& table = *new PinVisibilityConfigTable();
    // Must be filled before the loop, since DistanceRange reads it.
    table.ZoomLevelDistance = {80, 200, 400, 800};
    table.Resistance = 10;
    table.ScaleFactor = 0.25f;
    for (const auto& [key, levels] : StandardGroups) {
        // The place in the list is the priority, from 0 for the first row to 14 for the last.
        const int priority = static_cast<int>(table.Data.size());
        // They grow with the distance, and so look alike from everywhere.
        const auto farEnd = static_cast<float>(table.DistanceRange(levels).second);
        // That of the fountain stands for the whole village.
        const float size = key == PinGroupKey::ResidenceCollectBubble ? 1.25f : 1;
        // Bubbles over sites see to it by themselves.
        const bool isSized = key != PinGroupKey::ResourceSiteBubble;
        // Levels 0 to 2 end at 400 and give a curve up to 1, while levels 0 to 1 end at 200 and
        // give one up to 0.5. Either way distance 100 yields 0.25 before ScaleFactor. An empty
        // curve makes UpdateScale leave the pins alone.
        table.Data.push_back({key, levels, isSized ? Curve::Linear(0, 0, 1, size * farEnd / 400) : Curve(), priority});
    }
    return table;
}

}

const PinVisibilityConfigTable& PinVisibilityConfigTable::Default() {
    // Looked up on the first call only, so a table that enters the catalog later is not picked up.
    static const auto* authored = AssetCatalog::Instance().Find<PinVisibilityConfigTable>("PinVisibilityConfigTable");
    static const PinVisibilityConfigTable& table = authored ? *authored : MakeStandard();
    return table;
}

const PinVisibilityConfig& PinVisibilityConfigTable::operator[](PinGroupKey key) const {
    // The first row with exactly this key wins; a combination of keys is not split up.
    const auto found = std::ranges::find(Data, key, &PinVisibilityConfig::Key);
    if (found != Data.end()) return *found;
    throw KeyNotFoundException("No pins are configured for " + EnumName(key));
}

std::pair<int, int> PinVisibilityConfigTable::DistanceRange(PinZoomLevelRange levels) const {
    const auto end = [this](int level) {
        // The last level has no end.
        return level < static_cast<int>(ZoomLevelDistance.size()) ? ZoomLevelDistance[static_cast<std::size_t>(level)]
                                                                  : std::numeric_limits<int>::max();
    };
    // With ends at 100, 200 and 400, levels 1 to 2 give 100 to 400. A From of 0 or less starts at
    // 0, and a negative To counts as level 0.
    return {levels.From > 0 ? end(levels.From - 1) : 0, end(std::max(levels.To, 0))};
}

void PinZoomLevelRange::Describe(Record<PinZoomLevelRange>& record) {
    using Self = PinZoomLevelRange;
    record.Fields<&Self::From, &Self::To>();
}

void PinVisibilityConfig::Describe(Record<PinVisibilityConfig>& record) {
    using Self = PinVisibilityConfig;
    record.Fields<&Self::Key, &Self::ZoomLevelRange, &Self::ScaleCurve, &Self::Priority>();
}

void PinVisibilityConfigTable::Describe(Record<PinVisibilityConfigTable>& record) {
    using Self = PinVisibilityConfigTable;
    // The name is given explicitly because it differs from the member's.
    record.Field("_data", &Self::Data);
    record.Fields<&Self::ZoomLevelDistance, &Self::Resistance, &Self::ScaleFactor>();
}

}
