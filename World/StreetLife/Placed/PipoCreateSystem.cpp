/*
 * Gives placed Pipos a visible body near the camera and keeps the number of bodies within a limit.
 * An update starts one asynchronous run at a time: it picks the nearest entity without a body,
 * makes room if needed by discarding the farthest body, loads the looks and builds the body under
 * its building. The Transform component on the entity marks that it has a body, and both queries
 * depend on it. Entities can vanish during a load, so their existence is checked again afterwards.
 */
#include "World/StreetLife/Placed/PipoCreateSystem.h"

#include "Base/Collections/Shuffle.h"
#include "Data/Tables/Pipos/PerkPipoSettings.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Engine/Objects/Templates.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Camera/Arm/CameraArm.h"
#include "World/Core/Components/PlacedPipos.h"
#include "World/Core/Components/Places.h"
#include "World/Core/Components/RenderGroups.h"
#include "World/Core/Components/SceneLinks.h"
#include "World/Core/RenderMaskProvider.h"
#include "World/Land/WorldRenderingSettings.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"
#include "World/Pipos/PipoBaseSkeleton.h"
#include "World/Pipos/PipoMannequinFade.h"

namespace Nimb::Game {

namespace {

// One whose looks could not be loaded, and who would keep all others waiting.
struct FailedPlacedPipoComponent {};

}

PipoCreateSystem::PipoCreateSystem(Named<RenderMaskProvider, "WorldRoaming"> renderMask, const CameraArm& cameraArm,
                                   SegmentSceneObjectGetter& segments, const PerkPipoFashionTable& fashionTable,
                                   const PerkPipoPlacementTable& placementTable, const PerkPipoSettings& settings,
                                   const PipoAppearanceServiceCollection& appearances,
                                   const WorldRenderingSettings& limits)
    : _renderMask(*renderMask),
      _cameraArm(cameraArm),
      _segments(segments),
      _fashionTable(fashionTable),
      _placementTable(placementTable),
      _settings(settings),
      _appearances(appearances),
      _limits(limits) {}

void PipoCreateSystem::OnCreate() {
    // Stashed ones are in neither query, so their bodies do not count towards the limit.
    _withoutBody =
        Query(With<const RenderBounds, const PlacedPipoComponent>()
                  .Without<InvisiblePlacedPipoComponent, FailedPlacedPipoComponent, StashedComponent, Transform>());
    _withBody =
        Query(With<const RenderBounds, const PlacedPipoComponent, const Transform>().Without<StashedComponent>());
}

void PipoCreateSystem::OnUpdate() {
    // A run still loading is left to finish, so two runs cannot pick the same entity.
    if (_currentUpdate.IsCompleted()) _currentUpdate = UpdatePipoAsync();
}

Task<> PipoCreateSystem::UpdatePipoAsync() {
    if (!Contains(_renderMask.RenderMask, LOD::Detailed)) co_return;
    const XZ center(_cameraArm.RootPosition());
    const auto nearest = SearchNearest(center);
    if (!nearest || !TryDiscardFarRendererAndContinue(center, nearest->SquaredDistance)) co_return;
    try {
        co_await CreateBodyAsync(nearest->Pipo);
    } catch (const OperationCancelledException&) {
    } catch (...) {
        Log::Exception(std::current_exception(), this);
        // This object or the entity may be gone after the wait. The mark takes the entity out of
        // the search, so the next run turns to another.
        if (IsAlive() && Entities().Exists(nearest->Pipo)) {
            Entities().AddComponent<FailedPlacedPipoComponent>(nearest->Pipo);
        }
    }
}

std::optional<PipoCreateSystem::Found> PipoCreateSystem::SearchNearest(const XZ& center) const {
    std::optional<Found> nearest;
    _withoutBody.ForEach([&](Entity pipo, const RenderBounds& bounds) {
        const float distance = bounds.GetSqrDistance2D(center);
        if (!nearest || distance < nearest->SquaredDistance) nearest = {pipo, distance};
    });
    return nearest;
}

std::optional<PipoCreateSystem::Found> PipoCreateSystem::SearchFarthest(const XZ& center) const {
    std::optional<Found> farthest;
    _withBody.ForEach([&](Entity pipo, const RenderBounds& bounds) {
        const float distance = bounds.GetSqrDistance2D(center);
        if (!farthest || distance > farthest->SquaredDistance) farthest = {pipo, distance};
    });
    return farthest;
}

// With a limit of 10, 9 bodies let the run go on. At 10 the farthest is discarded if it is farther
// than the newcomer, and the run goes on. At 12 one is discarded but the run stops, so the number
// falls by one per run until it fits.
bool PipoCreateSystem::TryDiscardFarRendererAndContinue(const XZ& center, float nearDistance) {
    const int count = _withBody.Count();
    if (count < _limits.MaxSegmentPipoCount) return true;
    const auto farthest = SearchFarthest(center);
    // Equal distances do not count as farther, otherwise two such Pipos would take the body from
    // one another in turn.
    if (!farthest || farthest->SquaredDistance <= nearDistance) return false;
    DiscardBody(farthest->Pipo);
    return count <= _limits.MaxSegmentPipoCount;
}

// Takes back what AddBody added, so the entity is found as one without a body again. The object
// may already be gone, for example together with its building.
void PipoCreateSystem::DiscardBody(Entity pipo) {
    const Handle<Transform> body = Entities().GetComponent<Transform>(pipo);
    if (body) Destroy(&body->Owner());
    Entities().RemoveComponent<Transform>(pipo);
    Entities().RemoveComponent<HybridActiveComponent>(pipo);
    Entities().RemoveComponent<NeedDestroyHybridComponent>(pipo);
}

Task<> PipoCreateSystem::CreateBodyAsync(Entity pipo) {
    const PerkKey key = Entities().GetComponent<PlacedPipoComponent>(pipo).Appearance;
    const PipoAppearanceAsset looks =
        co_await _appearances.LoadAsync(_fashionTable[key].GetAppearance(), PipoQuality::High, _cancellation.Token());
    // Kept after the first load and shared by later bodies.
    if (!_pipoTemplate) {
        _pipoTemplate = co_await AssetCatalog::Instance().LoadAsync<SceneObject>("PipoBase_PipoPlacementMode");
    }
    if (Entities().Exists(pipo)) AddBody(pipo, looks);
}

void PipoCreateSystem::AddBody(Entity pipo, const PipoAppearanceAsset& looks) {
    const SceneObject* building = _segments.Get(Entities().GetComponent<SegmentGuidComponent>(pipo).Value);
    // Thrown before the body is created, so nothing is left over; UpdatePipoAsync then marks the
    // entity as failed.
    if (!building) throw MissingObjectException("There is no building for somebody who stands in it.");
    const PlacedPipoComponent placed = Entities().GetComponent<PlacedPipoComponent>(pipo);
    SceneObject& body = Templates::Instantiate(*_pipoTemplate, &building->GetTransform());
    placed.Placement.Place(body.GetTransform());
    // The body may go without its entity, so it does not know it.
    Entities().AddComponent<Transform>(pipo);
    Entities().SetObject(pipo, body.GetTransform());
    Entities().AddComponent<NeedDestroyHybridComponent>(pipo);
    Entities().AddComponent(pipo, HybridActiveComponent(true));

    auto& skeleton = *body.GetComponent<PipoBaseSkeleton>();
    skeleton.Initialize();
    skeleton.ApplyAppearance(looks);
    TakePose(skeleton, placed);
    if (auto* fade = body.GetComponent<PipoMannequinFade>()) fade->SetAppearance(looks);
}

// In a shop the poses come from a common list, elsewhere from the entry of this appearance. A
// negative pose picks one at random; with three poses, 0 to 2 are played and 3 makes at() throw.
void PipoCreateSystem::TakePose(PipoBaseSkeleton& skeleton, const PlacedPipoComponent& pipo) const {
    const std::vector<PoseInfo>& poses =
        pipo.PoseType == PlacedPipoPoseType::Shop ? _settings.ShopPose : _placementTable[pipo.Appearance].Pose;
    if (poses.empty() || !skeleton.Animator) return;
    const int index = pipo.Pose < 0 ? RandomIndex(poses) : pipo.Pose;
    // Set so that the pose survives when the body is switched off and on.
    skeleton.Animator->KeepsStateOnDisable = true;
    skeleton.Animator->Play(poses.at(static_cast<std::size_t>(index)).Animation, 0);
}

}
