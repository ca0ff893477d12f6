#pragma once

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"

namespace Nimb::Base {
class SceneObjectGroup;
}
namespace Nimb::Engine {
class CanvasGroup;
}
namespace Nimb::Framework {
struct ICustomTapHandlerChain;
}

namespace Nimb::Game {

class SegmentEditReplay;
class SegmentProxyRaycaster;

// Lets the player take buildings into his hand, put them down elsewhere or put them away. Each time is one step of the
// history.
class VillageSegmentEditor : public Component, public IVillageEditor {
public:
    using Segment = std::shared_ptr<SegmentProxy>;
    enum class Hints { Kept, Disabled };
    // Where a building goes that leaves the hand, and whether anything is seen of it.
    enum class End { PutDown, PutDownAtOnce, PutBack };

    void OnEnter() override;
    void OnExit() override;
    void Save() override { TryCancelEditSegment(); }

    void BeginEditSegment(Segment segment);
    // Throws a KeyNotFoundException when there is no such building.
    void BeginEditSegment(SegmentGuid segmentGuid, Hints hints);
    void EndEditSegment(End end);
    // Nothing happens while the hand is empty.
    void TryCancelEditSegment();
    // Puts it down where there is room, and back otherwise.
    void TryDropEditSegment();
    // Always true, since no one else is to hear of taps meanwhile.
    bool HandleTap(const Ray& ray);
    // It is in the storage now.
    void EndEditSegmentWithArchive();

    void OnAwake() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<VillageSegmentEditor>& record);

private:
    void Subscribe();
    void PutDown(const Segment& segment, SegmentHandle& handle, End end);
    void FinishEdit(const Segment& segment);

    Handle<HeldSegment> _held;
    Handle<SegmentPutDownVfxManager> _effects;
    // Hidden while the storage is open.
    Handle<Base::SceneObjectGroup> _storageHiddenGroup;
    // Shows until a building was taken for the first time.
    Handle<CanvasGroup> _hint;

    const SegmentProxyRaycaster* _raycaster = nullptr;
    ISegmentRenderSystem* _renderSystem = nullptr;
    SegmentEditReplay* _replay = nullptr;
    VillageEditModeEventBus* _eventBus = nullptr;
    VillageEditResultStore* _results = nullptr;
    const ISegmentProxyProvider* _segments = nullptr;
    SegmentOccupancyModel* _occupancyModel = nullptr;
    EditHistory* _history = nullptr;
    SegmentPlacementEditHistoryRecorder* _recorder = nullptr;
    Framework::ICustomTapHandlerChain* _taps = nullptr;
    const GameEventBus* _gameEventBus = nullptr;
    const VillageRecord* _village = nullptr;
    Subscriptions _subscriptions;
};

}
