/*
 * A bubble keeps its group and whether that can be opened, shows the matching state, and passes
 * both on when clicked.
 */
#include "Features/Restoration/Groups/SiteGroupBubble.h"

namespace Nimb::Game {

void SiteGroupBubble::LoadContents(SiteGroupIndex group, bool isUnlockable) {
    _group = group;
    _isUnlockable = isUnlockable;
    // What cannot be opened yet is no reason to turn there.
    if (_keepInPinCameraViewportBehaviour) _keepInPinCameraViewportBehaviour->SetEnabled(isUnlockable);
    // The controller takes states by number, Lock being 0 and Unlockable 2, so the order of the
    // enum must match the controller's states.
    _simpleFSMController->TransitionToState(static_cast<int>(isUnlockable ? ViewState::Unlockable : ViewState::Lock));
}

void SiteGroupBubble::HandleOnClick() {
    // Without the viewport behaviour a bubble counts as lying over its land.
    const bool isAtEdge = _keepInPinCameraViewportBehaviour && _keepInPinCameraViewportBehaviour->OutOfViewport;
    if (isAtEdge) {
        if (OnClickAtEdge) OnClickAtEdge(_group);
    } else if (OnClick) {
        OnClick(_group, _isUnlockable);
    }
}

void SiteGroupBubble::Describe(ComponentRecord<SiteGroupBubble>& record) {
    using Self = SiteGroupBubble;
    record.Fields<&Self::_simpleFSMController, &Self::_keepInPinCameraViewportBehaviour>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<SiteGroupBubble> registeredSiteGroupBubble;
}

}
