#pragma once

#include <memory>
#include <vector>

#include "Engine/Core/Event.h"
#include "Engine/Input/Fwd.h"
#include "Engine/Input/InputEvents.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

// A finger on the screen, or the mouse with its button down.
struct TouchPointer : Object {
    int Id = 0;
    Vector2 Position;
    // As of the last time that pointers were updated.
    Vector2 PreviousPosition;
    // Where it was pressed. There may be a layer without an object, and neither of them.
    Handle<TouchLayer> PressLayer;
    Handle<SceneObject> PressTarget;

    Camera* PressCamera() const;
};
using TouchPointers = std::vector<TouchPointer*>;

enum class AfterCancel {
    // The finger is nobody's until it lifts.
    Ignored,
    // It counts as a new press, for the layers that are enabled by then.
    Returned
};

// Who else hears of a press.
enum class PressReach { Interface, World, Nobody };

// Gives each finger to one of the layers under it, and to the gestures there. Works without an event system. Needs a
// TouchInput in the scene.
class TouchManager {
public:
    static TouchManager& Instance();

    // All pointers that changed together. They may be kept until the next frame.
    Event<const TouchPointers&> PointersPressed;
    Event<const TouchPointers&> PointersUpdated;
    // Also after a cancellation.
    Event<const TouchPointers&> PointersReleased;

    // In the order of their presses.
    TouchPointers PressedPointers() const;
    void CancelPointer(int id, AfterCancel after = AfterCancel::Ignored);

    // Index 0 is in front. A layer that is there already moves.
    void AddLayer(TouchLayer& layer, int index);
    void RemoveLayer(const TouchLayer& layer);
    // From front to back.
    const std::vector<Handle<TouchLayer>>& Layers() const { return _layers; }

    // The rest is called by the input module alone.
    void BeginFrame();
    // Each finger appears at most once.
    void Take(const std::vector<FingerEvent>& events);
    void EndFrame();
    void Scroll(Vector2 position, float notches);
    // A press there would be the world's.
    bool IsWorldAt(Vector2 position) const;
    void DropPointers();
    std::vector<FingerEvent> TakeReturned() { return std::exchange(_returned, {}); }
    PressReach ReachOf(int id) const;

private:
    TouchPointer* Find(int id) const;
    void Press(const std::vector<FingerEvent>& events);
    void Update(const std::vector<FingerEvent>& events);
    void Release(const std::vector<FingerEvent>& events);
    // Keeps it until the next frame.
    TouchPointer* TakeOut(int id);

    std::vector<Handle<TouchLayer>> _layers;
    std::vector<Owned<TouchPointer>> _pointers;
    std::vector<Owned<TouchPointer>> _released;
    std::vector<FingerEvent> _returned;
};

// Lets the fingers reach the touch layers while it is enabled. Disabling or replacing it drops all that are pressed.
class TouchInput : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static bool IsOn();
};

}
