/*
 * Declares the two components behind pulling a building out by holding it. The manager takes
 * gesture states in HandleStateChange and has a cancellable task, DetectAsync, with the
 * CancellationSource kept as a member. The indicator measures a hold against its duration, and the
 * manager keeps a handle to one.
 */
#pragma once

#include <optional>

#include "Base/Types/BuildingKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageEdit/Fwd.h"

namespace Nimb::Engine {
class Camera;
class LongPressGesture;
class UIImage;
// An enum class declared like this has int beneath it, which its definition must match.
enum class GestureState;
}
namespace Nimb::Framework {
struct IFeatureLock;
}

namespace Nimb::Game {

class GestureProvider;
class MyVillageDecoratorCollection;
class Raycaster2D;
class Raycaster3D;

// A ring that fills up over a building that the player holds.
class UIBuildingPullOutIndicator : public Component {
public:
    // In seconds, until it is full.
    float Duration() const { return _duration; }
    // Leaves _duration alone, so one indicator can serve hold after hold.
    void Restart() { _heldFor = 0; }

    void OnUpdate() override;
    static void Describe(ComponentRecord<UIBuildingPullOutIndicator>& record);

private:
    Handle<UIImage> _ring;
    float _duration = 0.5f;
    float _heldFor = 0;
};

// Takes a building into the player's hand that he has held for long enough.
class SegmentLongPressManager : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<SegmentLongPressManager>& record);

private:
    void HandleStateChange(GestureState state);
    // Takes the token by value, so that the coroutine keeps its own after the caller has returned.
    Task<> DetectAsync(CancellationToken token);
    void ShowIndicator(const SegmentRecord& segment);
    void Cancel();

    Container* _container = nullptr;
    const Framework::IFeatureLock* _featureLock = nullptr;
    GestureProvider* _gestures = nullptr;
    const Raycaster3D* _raycaster3D = nullptr;
    const Raycaster2D* _raycaster2D = nullptr;
    Named<Camera, "WorldCamera"> _worldCamera;
    Named<MyVillageDecoratorCollection, "MyVillagePin"> _pins;
    const VillageRecord* _village = nullptr;
    IVillageEditModeStarter* _starter = nullptr;

    Handle<LongPressGesture> _press;
    Handle<UIBuildingPullOutIndicator> _indicator;
    // No value differs from an empty GUID, which a building yet to be built has.
    std::optional<SegmentGuid> _detecting;
    float _usualTimeToPress = 0;
    CancellationSource _detection;
    Subscription _changes;
};

}
