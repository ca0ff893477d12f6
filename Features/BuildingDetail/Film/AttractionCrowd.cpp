/*
 * Fills the stage of a new attraction with spectators. Surround is the way in: it makes one
 * material for the whole crowd and gives it to the film, sets simple figures down along the sides
 * at places found by Scatter, and then puts animated Pipos at their own spots. The film must hold
 * the material before a side is filled, since Fill borrows it from there for each figure.
 */
#include "Features/BuildingDetail/Film/AttractionCrowd.h"

#include <algorithm>

#include "Base/Collections/Shuffle.h"
#include "Base/Types/Constants.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Random.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/Renderer.h"
#include "Features/BuildingDetail/Film/AroundSimplePipoGroupBehaviour.h"
#include "Features/BuildingDetail/Film/AttractionBuildCompleteLongTake.h"
#include "Framework/System/Configuration/ShaderPropertyIds.h"
#include "Game/Previews/Bubbles/SimpleInteractionSpawnRepeatedly.h"
#include "Game/Rules/Pipos/VariousRandomPipoAppearanceProvider.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"
#include "World/StreetLife/Walkers/PipoSpawnSystem.h"

namespace Nimb::Game {

void AttractionCrowd::Surround(AttractionBuildCompleteLongTake& film) const {
    auto [material, config] = PipoSpawnSystem::CreateStreetPipoMaterialAndSpawnConfig(
        _streetLooks.Catalog.BakeSimpleModels(), _streetLooks.SkinColors, _streetLooks.HairColors, {}, {});
    film.CrowdMaterial = std::move(material);
    for (const auto& side : film.Crowds) Fill(*side, *film.CrowdMaterial, config);
    for (const auto& place : film.FanClubRoots) {
        Show(*place, _looks.Random.Pick(VariousRandomPipoAppearancePoolKeys::FanClub), "Cheer");
    }
    Show(*film.PerkPipo, _looks.Fashions[PickPerkPipo()].GetAppearance(), "Wave");
    Show(*film.Cosmo, _looks.Fashions[PerkKey::Cosmo].GetAppearance(), "SayHiL01");
}

// Throws places at random and keeps those that are free. Every ten misses, counted over the whole
// run, lower the goal by one, so the loop ends even where there is little room: with a count of
// 20, it stops at 15 places after 50 misses. A count of zero gives an empty list.
std::vector<Vector2> AttractionCrowd::Scatter(const Rect& bound, int count) {
    constexpr float width = 2;
    constexpr int triesEach = 10;
    std::vector<Vector2> places;
    int failures = 0;
    while (std::ssize(places) + failures / triesEach < count) {
        const Vector2 place{Random::Range(bound.x, bound.x + bound.width),
                            Random::Range(bound.y, bound.y + bound.height)};
        // Taken means nearer than the width on both axes at once: 1.5 by 1.5 is refused, while 0
        // by 2 is free.
        const bool isTaken = std::ranges::any_of(places, [=](Vector2 other) {
            return std::abs(place.x - other.x) < width && std::abs(place.y - other.y) < width;
        });
        isTaken ? static_cast<void>(++failures) : places.push_back(place);
    }
    return places;
}

void AttractionCrowd::Fill(const AroundSimplePipoGroupBehaviour& side, Material& material,
                           const PipoSpawnConfig& config) const {
    constexpr int fewestPerChunk = 9, mostPerChunk = 13;
    const Rect bound = side.GetBound();
    // The longer side sets the number of chunks, and the division drops the rest, so a side
    // shorter than one chunk stays empty.
    const int chunks = static_cast<int>(std::max(bound.width, bound.height)) / MetersPerChunk;
    const IndexPicker models = _streetLooks.Catalog.BakeSimpleModelIndexPicker(Allocator::Persistent);
    const auto crowdSeed = static_cast<std::uint32_t>(Random::Range(0, INT32_MAX)) * 9967;
    auto* feelings = side.GetComponentInChildren<SimpleInteractionSpawnRepeatedly>(Inactive::Included);
    std::uint32_t index = 0;
    // The number per chunk is drawn once for the whole side, because the range of the loop is
    // evaluated only once.
    for (const Vector2 place : Scatter(bound, chunks * Random::Range(fewestPerChunk, mostPerChunk))) {
        // Gives each figure a seed of its own within the crowd: index 0 mixes in 1123, index 1
        // mixes in 1434. The index must not go up before this.
        const PipoSpawnProperty property(config, crowdSeed ^ (1123 + 311 * index));
        SceneObject& pipo =
            Templates::Instantiate(_streetLooks.Catalog.GetSimpleModelSceneObject(models.Pick(property.ModelPick)),
                                   index++ % 2 == 0 ? &side.Down() : &side.Up());
        pipo.GetTransform().SetLocalPosition({place.x, 0, place.y});
        pipo.GetTransform().SetLocalRotation(side.Direction());
        auto& renderer = *pipo.GetComponent<Renderer>();
        renderer.SetSharedMaterial(&material);
        renderer.ShadowCasting = ShadowCastingMode::Off;
        // The look goes into the properties of this one renderer, because the material is shared
        // and a change to it would show on the whole crowd.
        MaterialPropertyBlock look;
        look.SetVector(ShaderPropertyIds::Uv, property.MaterialProperty());
        renderer.SetProperties(std::move(look));
        if (feelings) feelings->Register(pipo.GetTransform());
    }
}

// The draw serves as an offset from the beginning, so it must stay below the count. If the player
// has no such Pipo, the table of fashions is used instead, and that one must not be empty.
PerkKey AttractionCrowd::PickPerkPipo() const {
    if (_perkPipos.Count() > 0) return (*(_perkPipos.begin() + Random::Range(0, _perkPipos.Count())))->PerkKey();
    return (_looks.Fashions.begin() + Random::Range(0, _looks.Fashions.Count()))->Key;
}

void AttractionCrowd::Show(Transform& place, const PipoAppearance& appearance, const char* animation) const {
    const auto& original = *AssetCatalog::Instance().Load<SceneObject>("PipoBase");
    auto& pipo = *Templates::Instantiate(original, &place).GetComponent<PipoBaseSkeleton>();
    _looks.Services.ApplyAppearance(pipo, appearance);
    pipo.Animator->Play(animation, 0);
}

}
