/*
 * Answers whether a position in the scene falls on one of the village's site groups. The
 * constructor shifts their rectangles by the village's least chunk once, and IsInside only
 * searches that list, so a later change of the layout goes unseen.
 */
#include "Features/VillageEdit/Editing/VillageInsideChecker.h"

#include <algorithm>

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Structures/VillageFiles.h"
#include "Model/Records/Village/VillageRecords.h"

namespace Nimb::Game {

VillageInsideChecker::VillageInsideChecker(const VillageRecord& village, VillageLayoutRepo& layouts,
                                           const ICoordTranslator& coords) {
    const FChunk2 cellMin = coords.ToFloating(village.ChunkMin());
    for (const SiteGroupLayout& group : layouts[village.LayoutName()].SiteGroups()) {
        _siteGroups.push_back(group.Rect.Translate(cellMin));
    }
}

// Without any site group nothing is inside.
bool VillageInsideChecker::IsInside(const XZ& position) const {
    const FChunk2 chunk = FChunk2::Round(position);
    return std::ranges::any_of(_siteGroups, [&](const FChunkRect& group) { return group.Contains(chunk); });
}

}
