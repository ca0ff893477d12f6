#pragma once

#include "Engine/Input/Gesture.h"

namespace Nimb::Engine {

// Stays possible for as long as one finger rests where it was pressed.
class RestingGesture : public Gesture {
protected:
    void OnPressed() override;
    void OnMoved() override;
    double SecondsSincePress() const;

private:
    Vector2 _pressPosition;
    double _pressTime = 0;
};

// A short touch by one finger.
class TapGesture : public RestingGesture {
public:
    // With the position on the screen.
    Event<Vector2> Tapped;
    // In seconds.
    float TimeLimit = 0.5f;

    static void Describe(ComponentRecord<TapGesture>& record);

protected:
    void OnReleased() override;
};

// One finger that rests for a while.
class LongPressGesture : public RestingGesture {
public:
    Event<Vector2> LongPressed;
    // In seconds.
    float TimeToPress = 0.5f;

    void OnFrame() override;
    static void Describe(ComponentRecord<LongPressGesture>& record);

protected:
    void OnReleased() override;
};

// Recognised as soon as the first finger is down. Who finds nothing there may cancel it.
class PressGesture : public Gesture {
protected:
    void OnPressed() override;
};

// Recognised when the last finger lifts.
class ReleaseGesture : public Gesture {
protected:
    void OnPressed() override;
    void OnReleased() override;
};

}
