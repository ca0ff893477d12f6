/*
 * Decides where the blocks of a building come from, and derives the number under which its mesh
 * can be shared. A structure of the player goes before a template, and an appearance with neither
 * gives an empty body.
 */
#include "World/Buildings/SegmentStructures.h"

#include "Base/Records/StructureFiles.h"
#include "Base/Types/Hashing.h"
#include "Data/Structures/MannequinTemplateRepo.h"
#include "Data/Structures/StructureRepo.h"
#include "World/Land/WorldRenderingSettings.h"

namespace Nimb::Game {

SegmentBody SegmentStructures::Load(const SegmentAppearanceDef& appearance) const {
    // Returns without places to stand, since mannequin templates are read for template buildings
    // alone.
    if (appearance.CustomStructure) return {.Blocks = *appearance.CustomStructure, .IsCustom = true};
    if (appearance.BuildingTemplate.empty()) return {};
    SegmentBody body{.Blocks = _structures.LoadBuildingTemplate(appearance.BuildingTemplate), .IsTemplate = true};
    if (appearance.MannequinTemplate.empty()) return body;
    for (const MannequinNodeSerde& node : _mannequins.LoadMannequinTemplate(appearance.MannequinTemplate)) {
        body.Places.emplace_back(node);
    }
    return body;
}

int SegmentStructures::GetMeshKey(const SegmentAppearanceDef& appearance, bool useTemplate) {
    // Successive calls give 1, 2, 3 and so on, so even equal buildings get different keys.
    if (_settings.DisableStructureReuse) return _meshIndex++;
    // The name of the template is the whole key; mannequins do not count here.
    if (useTemplate) return BuildingTemplateHash::Hash(appearance.BuildingTemplate).GetValue();
    int key = appearance.CustomStructure ? appearance.CustomStructure->GetHashCode() : 0;
    // Only the empty ones are among the blocks.
    for (const PipoMannequinState& mannequin : appearance.MannequinPlacements) {
        if (!mannequin.PerkKey)
            key = CombineHash(key, BlockNode(mannequin.BlockKey, mannequin.Placement).GetHashCode());
    }
    return key;
}

}
