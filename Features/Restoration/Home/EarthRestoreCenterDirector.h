/*
 * Declares the object that ties the state of the work on the home to what stands in the village.
 * Four subscriptions and one timer drive the private methods, and from outside only the level-up
 * film is asked for. All of them share the two handles _constructionBox and _fx, which tell what
 * is shown at the moment.
 */
#pragma once

#include "Base/Time/Scheduler.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Features/Restoration/Fwd.h"
#include "Game/Flows/Fwd.h"
#include "Game/Openers/Buildings.h"
#include "World/Buildings/Fwd.h"

namespace Nimb::Game {

class ConstructionBoxFactory;
class EarthRestoreCenterCatalog;
class EarthRestoreCenterFxBehaviour;
class SegmentPlacementChangeNotifier;
struct ISegmentFocusCameraTweener;

// Shows in the village that the home rises to its next level: first in a scaffold, then blinking, until the player
// looks at it.
class EarthRestoreCenterDirector : public Object, public IEarthRestoreCenterDirector, public IDisposable {
public:
    using Interfaces = Types<IEarthRestoreCenterDirector, IDisposable>;

    // What is known of the home, and where its looks come from.
    struct Home {
        // The records are read afresh whenever something is shown, so no level, size or end time
        // is stored in the director.
        const CleanRobotRecordSet& Robots;
        const SegmentRecordSet& Segments;
        const EarthRestoreCenterStateProvider& State;
        const PlayerHomeLevelTable& Levels;
        // Not const, as loading a template and borrowing meshes go through these two.
        StructureRepo& Structures;
        StructureMeshRepo& Meshes;
        const VillageRecord& Village;
        const ICoordTranslator& Coords;
        EntityManager& Entities;

        static Home From(Container& container);
    };

    EarthRestoreCenterDirector(Container& container, const EarthRestoreCenterCatalog& catalog,
                               SegmentSceneObjectGetter& segmentSceneObjectGetter,
                               ConstructionBoxFactory& constructionBoxFactory,
                               Named<Transform, "MyVillageRoot"> myVillageRoot,
                               CleanRobotCenterFxActiveFlag& activeFlag,
                               Later<ISegmentFocusCameraTweener> segmentFocusCameraTweener, IScheduler& scheduler,
                               GameEventBus& gameEventBus, TransactionNotifier& transactions,
                               SegmentPlacementChangeNotifier& placementChanges);

    // Returns at once when there is nothing to see.
    Task<> LevelUpEffectAsync(std::function<void()> onChangeMesh) override;
    void Dispose() override;

private:
    void HandleSpawnedHome();
    void HandleUpdateTime(CleanRobotGuid robot);
    // True only when the transaction that starts the work has come in. A home that was built
    // again, or a new end time, passes false, so the start is not played twice for the same work.
    void ShowWork(bool playStartTimeline);
    // Shows the effect without looking at the clock. The caller must know that the work is done.
    void ShowDueHome();
    void PlaceOverHome(EarthRestoreCenterFxBehaviour& fx, const Transform& home) const;
    void ShowMeshes(EarthRestoreCenterFxBehaviour& fx);
    void TakeTapsOfHome(const SceneObject& shown) const;
    void Clear();
    SceneObject* FindHome() const;

    const Home _home;
    const EarthRestoreCenterCatalog& _catalog;
    SegmentSceneObjectGetter& _segmentSceneObjectGetter;
    ConstructionBoxFactory& _constructionBoxFactory;
    Transform& _myVillageRoot;
    CleanRobotCenterFxActiveFlag& _activeFlag;
    // The camera comes after this.
    const Later<ISegmentFocusCameraTweener> _segmentFocusCameraTweener;
    IScheduler& _scheduler;

    // Runs ShowDueHome at the end of the work. Set only together with a construction box.
    TimedCall _workEnd{*this};
    // Never set together with _fx, as Clear runs before either is made.
    Handle<SceneObject> _constructionBox;
    // A handle, because the effect destroys its own object after the film without telling the
    // director.
    Handle<EarthRestoreCenterFxBehaviour> _fx;
    Subscriptions _subscriptions;
};

}
