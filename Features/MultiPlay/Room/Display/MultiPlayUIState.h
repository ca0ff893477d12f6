#pragma once

#include "Engine/Core/Observable.h"
#include "Features/MultiPlay/Room/Fwd.h"

namespace Nimb::Game {

// Whether the player sees name tags, and the others on his maps. Rules may take them from him.
class MultiPlayUIState : public Object {
public:
    bool VisibleMultiPlayUI() const { return _visibleMultiPlayUI.Get(); }
    // Hears the present state at once.
    Subscription Subscribe(std::function<void(const bool& isVisible)> onNext) {
        return _visibleMultiPlayUI.Subscribe(std::move(onNext));
    }
    void SetUIVisibility(bool visible) { _visibleMultiPlayUI.Set(visible); }

private:
    ObservableValue<bool> _visibleMultiPlayUI{true};
};

}
