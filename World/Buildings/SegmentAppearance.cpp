/*
 * Gathers what a building looks like from the building table and from its current state. The table
 * version fills in size, skin and template names, and the other two start from it, then add custom
 * blocks, the closed state and mannequins, one from a protocol message, the other from a local
 * record.
 */
#include "World/Buildings/SegmentAppearance.h"

#include "Data/Tables/Buildings/BuildingTable.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Wire/Segments.h"
#include "Protocol/Codecs.h"
#include "Protocol/Entities/Village.pb.h"

namespace Nimb::Game {

SegmentAppearanceDef SegmentAppearanceUtils::Create(const BuildingTable& table, const BuildingLevelKey& key) {
    const BuildingInfo& building = table[key.BuildingKey];
    SegmentAppearanceDef appearance{.BuildingSize = building.Size(), .SegmentSkinKey = building.SegmentSkinKey};
    // Level zero has a size and a skin but no level entry is looked up for it, so the template
    // names stay empty.
    if (key.Level == Level::Zero) return appearance;
    const BuildingLevelInfo& level = table[key];
    appearance.SceneTemplateName = level.BuildingAssetTemplate;
    appearance.BuildingTemplate = level.BuildingTemplate.value_or("");
    appearance.MannequinTemplate = level.BuildingMannequin;
    return appearance;
}

SegmentAppearanceDef SegmentAppearanceUtils::Create(const BuildingTable& table, const Protocol::ProtoSegment& segment,
                                                    const PipoMannequinRecord* mannequins) {
    SegmentAppearanceDef appearance = Create(table, {GetBuildingKey(segment), GetLevel(segment)});
    // The bytes are decoded only when the message marks the blocks as modified. Otherwise
    // CustomStructure stays unset and the named template remains the only source of blocks.
    if (segment.blockmodified()) {
        appearance.CustomStructure = Protocol::StructureCodec::DecodeFromLZ4(segment.blockbytes());
    }
    appearance.IsClosed = IsClosed(segment.state());
    // A null pointer is allowed and leaves the list of placements empty.
    if (mannequins) appearance.MannequinPlacements = mannequins->Placements;
    return appearance;
}

SegmentAppearanceDef SegmentAppearanceUtils::Create(const BuildingTable& table, const SegmentRecord& segment,
                                                    const PipoMannequinRecord* mannequins) {
    SegmentAppearanceDef appearance = Create(table, segment.BuildingLevelKey());
    appearance.CustomStructure = segment.Structure;
    appearance.IsClosed = segment.IsClosed();
    if (mannequins) appearance.MannequinPlacements = mannequins->Placements;
    return appearance;
}

}
