/*
 * Stages the film of a new attraction from loading to its end. PresentAsync sets up the film at
 * the attraction's place, builds the attraction twice under the film's roots, hands over the facts
 * and the crowd, and only then hides the village and plays. What it creates for the film lives in
 * its own coroutine frame, so the film and the hiding last exactly as long as the task needs them.
 */
#include "Features/BuildingDetail/Film/AttractionStage.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Geometry/XZ.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Await.h"
#include "Features/BuildingDetail/Film/AttractionCrowd.h"
#include "Game/Flows/Films/HideWorldElements.h"
#include "Game/Flows/Films/WorldFilm.h"
#include "Model/Records/Blueprints/SegmentRoughHeightCalculator.h"
#include "Model/Records/Buildings/SegmentRecord.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Buildings/SegmentSkins.h"
#include "World/Catalogs/SegmentSkins.h"
#include "World/Core/RoamingSystems.h"
#include "World/DayNight/Time/DayNightTime.h"
#include "World/Land/CleanableSiteFactory.h"
#include "World/Land/SitePropFactory.h"
#include "World/Meshes/StructureMeshCombinerUtils.h"

namespace Nimb::Game {

// The segment is held by value on purpose: the film is given a bare reference to the record, and
// this copy of the pointer keeps it alive across the waits.
Task<float> AttractionStage::PresentAsync(std::shared_ptr<SegmentRecord> segment,
                                          AttractionBuildCompleteLongTakeType type, GreenEssence gain) const {
    constexpr ElementMask nothing{};
    const SceneObject* original =
        co_await AssetCatalog::Instance().LoadAsync<SceneObject>("LongTake_AttractionBuildComplete");
    // Only the two ground axes of the centre are kept, and the height becomes zero.
    const Vector3 place = XZ(_coords.ToFloating(segment->Center()).ToUnit2F()).X0Z();
    const WorldFilm film(*original, place, _container, _camera);
    auto& longTake = film.Get<AttractionBuildCompleteLongTake>();
    AddStructures(longTake, *segment);
    const float height = _buildings.Heights.Calculate(*segment);
    longTake.Init({*segment, type, _tiers.GetAttractionTier(gain), gain, height}, _user.Name);
    _crowd.Surround(longTake);
    // The village is hidden only after the time of the camera blend, so it is still there while
    // the view moves over to the film.
    co_await Delay(WorldFilm::CameraBlendDuration);
    const auto& [skins, props, sites] = _surroundings;
    const Subscription alone = HideWorldElements(_container.Resolve<ElementMaskManager>(RoamingSystems::WorldId),
                                                 nothing, *this, skins, props, sites);
    co_await longTake.PlayAsync();
    // Read while the film still exists, as the locals are destroyed only after the result has been
    // taken.
    co_return longTake.DayNightTime->Progress();
}

void AttractionStage::AddStructures(AttractionBuildCompleteLongTake& film, const SegmentRecord& segment) const {
    AddStructure(*film.AttractionRoot, segment);
    AddStructure(*film.AfterImageRoot, segment);
    const SegmentSkinKey skin = _buildings.Table[segment.BuildingKey].SegmentSkinKeyOrDefault();
    // It lies there before the attraction appears.
    Transform& ground =
        SegmentSkinUtils::Instantiate(_buildings.Skins[skin], segment.Size(), film.AttractionRoot->Parent())
            .GetTransform();
    // Above the ground of the village.
    constexpr float height = 0.01f;
    // Moves the ground back by half its size, so that its middle lies at the parent's origin: 8 by
    // 4 units are moved by -4 and -2.
    ground.SetLocalPosition(segment.Size().ToUnit3F() * -0.5f + Vector3::Up * height);
}

void AttractionStage::AddStructure(Transform& root, const SegmentRecord& segment) const {
    Transform& building = SceneObject::Create("Building", &root).GetTransform();
    building.SetLocalRotation(RotationCW4Utils::GetQuaternionAroundUpAxis(segment.RotationCW));
    // A segment without a structure gets an empty model, so the object is still created.
    const StructureModel structure = segment.Structure.value_or(StructureModel());
    const UChunk2 size = RotationCW4Utils::Transpose(segment.Size(), segment.RotationCW);
    StructureMeshCombinerUtils::CreateSceneObject(_buildings.Meshes, structure.Blocks(), building, "Structure")
        .GetTransform()
        .SetLocalPosition(size.ToUnit3F() * -0.5f);
}

}
