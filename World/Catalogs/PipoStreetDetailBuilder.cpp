/*
 * Puts together the looks of one person: colours follow from the indices in the appearance, while
 * eyes, eyebrows, mouth and hair are drawn by weight from the catalog.
 */
#include "World/Catalogs/PipoStreetDetailBuilder.h"

#include "Base/Collections/Sequences.h"
#include "World/Core/Components/StreetLife.h"

namespace Nimb::Game {

namespace {

const Handle<SceneObject>& PickPart(const std::vector<PipoStreetDetailCatalog::AssetWeight>& parts) {
    return PickRandomWeighted(parts, [](const auto& part) { return static_cast<float>(part.Weight); }).Template;
}

}

PipoAppearanceAsset PipoStreetDetailBuilder::GetAppearanceAsset(const PedestrianAppearanceComponent& appearance) const {
    PipoAppearanceAsset looks;
    looks.HairColor = _hairColors[appearance.HairIndex];
    looks.SkinColor = _skinColors[appearance.SkinIndex];
    looks.Eye = PickPart(_catalog.EyeList);
    looks.Eyebrow = PickPart(_catalog.EyebrowList);
    looks.Mouth = PickPart(_catalog.MouthList);
    // Hair goes by model, so ModelList needs an entry for each ModelIndex in use; at() throws a
    // std::out_of_range without one.
    looks.Hair = PickPart(_catalog.ModelList.at(appearance.ModelIndex).HairList);
    return looks;
}

}
