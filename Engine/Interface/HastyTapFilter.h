#pragma once

#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/Fwd.h"

namespace Nimb::Engine {

// Keeps taps that were meant for something else from a button that costs something: those that come before it could be
// read, and those that only follow others at its place, whatever took these. It looks as always.
class HastyTapFilter : public Component, public IPointerDownHandler {
public:
    // Taps that began after a question came up were meant for it, so they may follow each other as fast as they like.
    bool IsAnswer = false;

    void OnEnable() override;
    void OnUpdate() override;
    void OnPointerDown(PointerEventData& data) override;
    static void Describe(ComponentRecord<HastyTapFilter>& record);

private:
    bool IsInSight() const;
    bool FollowsAnother(const PointerEventData& data) const;

    // In seconds, from the moment that the button can be seen. They also go by while the game stands still.
    float _rest = 0.6f;
    double _restStart = 0;
    // In seconds. Whoever taps faster does not look at what each tap does.
    float _pause = 0.75f;
};

}
