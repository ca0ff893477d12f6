/*
 * Shifts the notices by changing the padding of their layout group whenever popups open or close.
 */
#include "Framework/Screens/Notices/NoticePlace.h"

#include "Framework/System/Signals/GlobalEventBus.h"

namespace Nimb::Framework {

NoticePlace::NoticePlace(RectTransform& root, GlobalEventBus& eventBus)
    : _notices(root.GetComponent<VerticalLayoutGroup>()), _usual(_notices->Padding) {
    _popups += eventBus.OnPopupOpen.Subscribe([this](SceneObject&) { MoveAbovePopups(true); });
    // With two popups open, closing one leaves 1 and the notices stay. Only 0 brings them back.
    _popups += eventBus.OnPopupClose.Subscribe([this](int left) { MoveAbovePopups(left > 0); });
}

void NoticePlace::MoveAbovePopups(bool isAbove) {
    if (!_notices) return;
    // The purse stays in sight, since many notices are about it.
    constexpr int top = 6, right = 880;
    _notices->Padding.Top = isAbove ? top : _usual.Top;
    _notices->Padding.Right = isAbove ? right : _usual.Right;
}

}
