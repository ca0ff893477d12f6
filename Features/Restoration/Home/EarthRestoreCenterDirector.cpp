/*
 * Keeps a construction box at the home while a robot works on its next level, and an effect over
 * the building once that work is done. Game events and transactions lead to ShowWork, which picks
 * between the two by the clock; a timer later leads from the box to ShowDueHome. Both methods call
 * Clear first, so they can run again over what is already shown. LevelUpEffectAsync plays the last
 * step on the effect that ShowDueHome left in _fx.
 */
#include "Features/Restoration/Home/EarthRestoreCenterDirector.h"

#include <algorithm>

#include "Base/Geometry/CoordTranslator.h"
#include "Data/Structures/StructureRepo.h"
#include "Data/Tables/Quests/PlayerHomeLevelTable.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/Templates.h"
#include "Features/Restoration/Home/EarthRestoreCenterCatalog.h"
#include "Features/Restoration/Home/EarthRestoreCenterFxBehaviour.h"
#include "Features/Restoration/Home/EarthRestoreCenterStateProvider.h"
#include "Game/Rules/Segments/SegmentNotifiers.h"
#include "Game/Travel/Focus/SegmentFocusCameraTweener.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Village/CleanRobots.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/VillageCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "World/Buildings/ConstructionBoxFactory.h"
#include "World/Buildings/SegmentSceneObject.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"
#include "World/Core/RoamingSystems.h"
#include "World/Meshes/StructureMeshRepo.h"
#include "World/Taps/BuildingColliderGroupBehaviour.h"

namespace Nimb::Game {

// The braces fill the fields of Home by position, so a new field needs its Resolve at the same
// place in this list. The entity manager is asked for by the id of the roaming world.
EarthRestoreCenterDirector::Home EarthRestoreCenterDirector::Home::From(Container& container) {
    return {container.Resolve<CleanRobotRecordSet>(),
            container.Resolve<SegmentRecordSet>(),
            container.Resolve<EarthRestoreCenterStateProvider>(),
            container.Resolve<PlayerHomeLevelTable>(),
            container.Resolve<StructureRepo>(),
            container.Resolve<StructureMeshRepo>(),
            container.Resolve<VillageRecord>(),
            container.Resolve<ICoordTranslator>(),
            container.Resolve<EntityManager>(RoamingSystems::WorldId)};
}

EarthRestoreCenterDirector::EarthRestoreCenterDirector(
    Container& container, const EarthRestoreCenterCatalog& catalog, SegmentSceneObjectGetter& segmentSceneObjectGetter,
    ConstructionBoxFactory& constructionBoxFactory, Named<Transform, "MyVillageRoot"> myVillageRoot,
    CleanRobotCenterFxActiveFlag& activeFlag, Later<ISegmentFocusCameraTweener> segmentFocusCameraTweener,
    IScheduler& scheduler, GameEventBus& gameEventBus, TransactionNotifier& transactions,
    SegmentPlacementChangeNotifier& placementChanges)
    : _home(Home::From(container)),
      _catalog(catalog),
      _segmentSceneObjectGetter(segmentSceneObjectGetter),
      _constructionBoxFactory(constructionBoxFactory),
      _myVillageRoot(myVillageRoot),
      _activeFlag(activeFlag),
      _segmentFocusCameraTweener(segmentFocusCameraTweener),
      _scheduler(scheduler) {
    // Nothing is shown by the constructor itself. Work that was already running is picked up here,
    // when the home spawns.
    _subscriptions += gameEventBus.OnSpawnedSegment.Subscribe([this](const SegmentGuid& segment, const auto&) {
        if (_home.Segments.Home && segment == _home.Segments.Home->Guid) HandleSpawnedHome();
    });
    _subscriptions +=
        transactions.Subscribe(TransactionType::StartWorkPlayerLevelUp, [this](const auto&) { ShowWork(true); });
    _subscriptions += transactions.Subscribe<UpdateCleanRobotTimeCommand>(
        [this](const auto& command) { HandleUpdateTime(command.CleanRobotId); });
    // The effect hangs from the village root and not from the home, so it does not follow a move.
    // It is built again at the new place.
    _subscriptions += placementChanges.Subscribe([this](const SegmentList& changed) {
        if (_fx && std::ranges::count(changed, _home.Segments.Home) > 0) ShowDueHome();
    });
}

// The handlers hold a bare pointer to this object, so they must be gone before it is.
void EarthRestoreCenterDirector::Dispose() { _subscriptions.Dispose(); }

// The record of the home must exist, as it is read unchecked. The scene object may still be
// absent, and ShowWork and ShowDueHome stop on null.
SceneObject* EarthRestoreCenterDirector::FindHome() const {
    return _segmentSceneObjectGetter.TryGet(_home.Segments.Home->Guid);
}

void EarthRestoreCenterDirector::HandleSpawnedHome() {
    // The new level itself builds the home anew.
    if (_fx && _fx->IsLevelingUp()) return _fx->SetSegmentSceneObject(*FindHome()->GetComponent<SegmentSceneObject>());
    // Outside the level-up film, a new scene object means that the box or the effect has to be set
    // up against it from the start.
    ShowWork(false);
}

// A changed time moves the end of the work, perhaps to the past. ShowWork therefore decides again
// between box and effect, and sets the timer to the new end. Robots at other work are ignored.
void EarthRestoreCenterDirector::HandleUpdateTime(CleanRobotGuid robot) {
    if (_home.Robots[robot].WorkType() == WorkStateType::HomeLevelUp) ShowWork(false);
}

// Clear comes before the checks, so this also takes down an old box or effect when no robot works
// on the home any more. With work that ends at 12:00, a call at 11:50 puts up the box and sets the
// timer for 12:00, while a call at 12:05 goes straight to the effect.
void EarthRestoreCenterDirector::ShowWork(bool playStartTimeline) {
    Clear();
    const CleanRobotRecord* robot = _home.Robots.TryGetCleanRobotWorkInLevelUp();
    SceneObject* const home = robot ? FindHome() : nullptr;
    if (!home) return;
    if (robot->IsWorkCompleted(_scheduler.Now())) return ShowDueHome();
    _constructionBox =
        _constructionBoxFactory.CreateCleanRobotCenterBox(_home.State.Level(), home->GetTransform(), playStartTimeline);
    _activeFlag.SetConstructionBox(*_constructionBox);
    _workEnd.Set(_scheduler, robot->CompleteTime(), [this] { ShowDueHome(); });
}

void EarthRestoreCenterDirector::ShowDueHome() {
    Clear();
    SceneObject* const home = FindHome();
    if (!home) return;
    SceneObject& object = Templates::Instantiate(*_catalog.FxTemplate, &_myVillageRoot);
    _fx = object.GetComponent<EarthRestoreCenterFxBehaviour>();
    _activeFlag.SetCompleteFxObject(object);
    PlaceOverHome(*_fx, home->GetTransform());
    ShowMeshes(*_fx);
    TakeTapsOfHome(object);
    // This hides the building itself while the effect is enabled, by way of a hide count. The
    // effect already has its place and its meshes by then.
    _fx->SetSegmentSceneObject(*home->GetComponent<SegmentSceneObject>());
}

// The effect turns and grows about the middle of the footprint, while the blocks count from its corner.
void EarthRestoreCenterDirector::PlaceOverHome(EarthRestoreCenterFxBehaviour& fx, const Transform& home) const {
    // Half the size is turned with the home, so that it points from the corner to the middle in
    // the village. With a size of (4, 0, 6), no rotation and the home at (10, 0, 10), middle is
    // (2, 0, 3) and the effect stands at (12, 0, 13). The building root is then moved back by (2,
    // 0, 3), and so its blocks start at the corner again.
    const Vector3 middle = home.Rotation() * (_home.Segments.Home->Size().ToUnit3F() * 0.5f);
    fx.GetTransform().SetPosition(home.Position() + middle);
    fx.BuildingRoot().SetLocalPosition(-middle);
    fx.BuildingRoot().SetRotation(home.Rotation());
}

void EarthRestoreCenterDirector::ShowMeshes(EarthRestoreCenterFxBehaviour& fx) {
    Subscriptions borrowed;
    const auto borrow = [&](const std::string& look) -> const MeshCombineResult& {
        // The hash of the template name is the key for both borrowing and returning, so the two
        // must be made from the same string. The mesh repo is held by a handle, since a return may
        // come after the repo is gone.
        const int key = BuildingTemplateHash::Hash(look).GetValue();
        borrowed += Subscription([meshes = Handle(&_home.Meshes), key] {
            if (meshes) meshes->Return(key);
        });
        return _home.Meshes.Borrow(key, _home.Structures.LoadBuildingTemplate(look).Blocks());
    };
    const Level level = _home.State.Level();
    // At the highest level there is no next entry to look up, so the name stays empty and no next
    // meshes are borrowed.
    const std::string next = _home.State.IsMaxLevel() ? "" : _home.Levels[level.Next()].BuildingTemplate;
    const MeshCombineResult& current = borrow(_home.Levels.GetCurrentBuildingTemplate(level));
    fx.SetMeshes(current, next.empty() ? nullptr : &borrow(next), std::move(borrowed));
}

// While the home is hidden, taps would reach what is behind it.
void EarthRestoreCenterDirector::TakeTapsOfHome(const SceneObject& shown) const {
    // The colliders of the effect are announced under the Guid of the home and the cell of the
    // village. A template without that component is left as it is.
    const FCell2 cell = _home.Coords.ToFloating(_home.Village.CellCoord());
    if (auto* boxes = shown.GetComponent<BuildingColliderGroupBehaviour>()) {
        boxes->OnCreateSceneObject(_home.Segments.Home->Guid, cell, _home.Entities);
    }
}

// The timer is cancelled first, or it could put up an effect for work that is no longer shown. At
// most one of the two objects is there, and the loop passes over the empty one.
void EarthRestoreCenterDirector::Clear() {
    _workEnd.Cancel();
    for (SceneObject* shown : {_constructionBox.Get(), _fx ? &_fx->Owner() : nullptr}) {
        if (!shown) continue;
        // What it hides is seen in this frame already.
        shown->SetActive(false);
        Destroy(shown);
    }
    // Both must be empty on return: the placement handler and LevelUpEffectAsync take a set _fx to
    // mean that there is an effect to work on.
    _constructionBox = nullptr;
    _fx = nullptr;
}

// The timer is stopped because ShowDueHome would replace the effect in the middle of its film.
// Without an enabled effect the returned task is empty and onChangeMesh is not called, so a caller
// must not count on the callback.
Task<> EarthRestoreCenterDirector::LevelUpEffectAsync(std::function<void()> onChangeMesh) {
    _workEnd.Cancel();
    if (!_fx || !_fx->IsActiveAndEnabled()) return {};
    // Not awaited, so the camera moves while the effect plays.
    _segmentFocusCameraTweener->TweenAsync(BuildingKeys::Home, 0.6f);
    return _fx->PlayLevelUpAsync(std::move(onChangeMesh));
}

}
