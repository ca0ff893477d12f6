#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/LayoutGroup.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Notices lie above a popup while one is open, or they would cover its title and the button that closes it.
class NoticePlace : public Object {
public:
    NoticePlace(RectTransform& root, GlobalEventBus& eventBus);

private:
    void MoveAbovePopups(bool isAbove);

    const Handle<VerticalLayoutGroup> _notices;
    const Padding _usual;
    Subscriptions _popups;
};

}
