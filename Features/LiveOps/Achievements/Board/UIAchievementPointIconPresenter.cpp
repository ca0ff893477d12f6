/*
 * Puts the season's own point icon on the image and, if the flag allows it, opens a tooltip on a
 * long press and hides it when the pointer goes up.
 */
#include "Features/LiveOps/Achievements/Board/UIAchievementPointIconPresenter.h"

#include "Base/Interface/PointerStreams.h"
#include "Base/Records/ItemKey.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/LiveOps/Achievements/Board/AchievementBoardDesignSettings.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"

namespace Nimb::Game {

void UIAchievementPointIconPresenter::OnStart() {
    _iconImage->Sprite = _designSettings->AchievementPointIcon;
    // With the flag off nothing is subscribed, and the icon is a plain picture.
    if (!_showTooltipOnLongPress) return;
    _presses += OnLongPointerDownAsObservable(*this).Subscribe([this](Unit) {
        _tooltipOpener->Open(Owner().GetRectTransform(), ItemKey(MiscItemType::AchievementPoint), {},
                             _designSettings->AchievementPointIcon.Get());
    });
    // Also runs after a short press, when this icon has opened no tooltip.
    _presses += OnPointerUpAsObservable(*this).Subscribe([this](PointerEventData*) { _tooltipOpener->Hide(); });
}

void UIAchievementPointIconPresenter::Describe(ComponentRecord<UIAchievementPointIconPresenter>& record) {
    using Self = UIAchievementPointIconPresenter;
    record.Fields<&Self::_iconImage, &Self::_showTooltipOnLongPress>();
    record.Injects<&Self::_designSettings, &Self::_tooltipOpener>();
}

namespace {
const RegisterComponent<UIAchievementPointIconPresenter> registeredUIAchievementPointIconPresenter;
}

}
