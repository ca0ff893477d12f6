#pragma once

#include "Engine/Input/TouchManager.h"

namespace Nimb::Engine {

enum class GestureState { Idle, Possible, Began, Changed, Ended, Recognized = Ended, Cancelled, Failed };

// Recognises a movement of fingers that were pressed on one layer. It starts anew when they have lifted.
class Gesture : public Component {
public:
    // The previous state and the new one.
    Event<GestureState, GestureState> StateChanged;
    // Whose fingers count. Without one, those of every layer of the world.
    Handle<TouchLayer> Layer;

    GestureState State() const { return _state; }
    // Began in the first change, changed in the later ones.
    GestureState PreviousState() const { return _previousState; }
    // In the order of their presses.
    const TouchPointers& ActivePointers() const { return _pointers; }
    // The centre of the active pointers, or where the last one lifted.
    Vector2 ScreenPosition() const { return _position; }
    Vector2 PreviousScreenPosition() const { return _previousPosition; }
    // From 0 to 1 across the screen.
    Vector2 NormalizedScreenPosition() const;
    Vector2 PreviousNormalizedScreenPosition() const;
    void Cancel();

    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<Gesture>& record);

    // The rest is called by the touch manager alone.
    static std::vector<Gesture*> Enabled();
    bool Accepts(const TouchLayer& layer) const;
    void TakePressed(const TouchPointers& pointers);
    void TakeMoved(const TouchPointers& pointers);
    void TakeReleased(const TouchPointers& pointers);
    void TakeCancelled(TouchPointer& pointer);
    virtual void OnFrame() {}
    virtual void OnScroll(TouchLayer&, Vector2, float) {}

protected:
    virtual void OnPressed() = 0;
    virtual void OnMoved() {}
    virtual void OnReleased() {}
    // With fewer fingers it starts anew.
    virtual std::size_t LeastPointers() const { return 1; }
    virtual void OnCancelled() {}

    void SetState(GestureState state);
    void SetPointers(TouchPointers pointers);

private:
    bool Remove(TouchPointer& pointer);
    void StartAnew();

    TouchPointers _pointers;
    GestureState _state = GestureState::Idle;
    GestureState _previousState = GestureState::Idle;
    Vector2 _position;
    Vector2 _previousPosition;
};

}
