#pragma once

#include <memory>
#include <vector>

#include "Engine/Input/PointerHandlers.h"

namespace Nimb::Engine {

class EventPointer;

// Turns fingers, mouse and wheel into events of the objects under them, and knows what the keyboard speaks to. Only the
// current one does so.
class EventSystem : public Component {
public:
    EventSystem();
    ~EventSystem() override;

    // The one that was enabled last, unless another was made current since. Null when none is enabled.
    static EventSystem* Current();
    void MakeCurrent();

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<EventSystem>& record);

    // In pixels. A finger that moves less does not drag.
    int PixelDragThreshold = 10;
    // One that does not keeps all events from the scene while it is current.
    bool SendsEvents = true;

    SceneObject* SelectedObject() const { return _selected.Get(); }
    // A press selects the nearest object with an ISelectHandler by itself, or nothing.
    void Select(SceneObject* object);

    // The rest is called by the input module alone.
    void BeginFrame();
    void Take(const FingerEvent& event);
    // False when there is nothing of the interface below.
    bool Scroll(Vector2 position, Vector2 notches);
    // The pointer's press ends without a click, and it is nobody's until it is pressed anew.
    void CancelPointer(int id);

private:
    std::shared_ptr<EventPointer> Find(int id) const;
    std::shared_ptr<EventPointer> FindOrAdd(const FingerEvent& event);
    void Release(EventPointer& pointer);
    void CancelAll();

    Handle<SceneObject> _selected;
    std::vector<std::shared_ptr<EventPointer>> _pointers;
};

}
