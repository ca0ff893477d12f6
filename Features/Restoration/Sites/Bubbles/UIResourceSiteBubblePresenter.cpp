/*
 * Runs the question that a bubble puts over a site: contents are loaded, a click confirms or is
 * refused, and Purge answers no. Loading creates the answer that WaitCleanAsync hands out, so a
 * load has to come before the wait. Two flags, one for the price or item and one for the robot,
 * decide whether a click confirms or warns, and the Refresh methods change them while the question
 * is open.
 */
#include "Features/Restoration/Sites/Bubbles/UIResourceSiteBubblePresenter.h"

#include "Base/Types/Value.h"
#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Assets/ItemIcons.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Popups/PopupOpener.h"

namespace Nimb::Game {

namespace {

ClientTextKey AlertOf(ResourceSiteBubbleMode mode) {
    switch (mode) {
        case ResourceSiteBubbleMode::HarvestResource:
            return RoamingModeTextKeys::AlertNotEnoughGreenEssence_ResourceCollect;
        case ResourceSiteBubbleMode::Clean: return RoamingModeTextKeys::AlertNotEnoughGreenEssence_SiteClean;
        case ResourceSiteBubbleMode::Restrict: return MyVillageTextKeys::AlertRequestRestrictCleanItem;
    }
    // Reached by a value outside the three modes; a new mode needs its own case, or its refusal
    // throws.
    ThrowOutOfRange("mode", static_cast<int>(mode));
}

const RegisterComponent<UIResourceSiteBubblePresenter> registeredUIResourceSiteBubblePresenter;

}

void UIResourceSiteBubblePresenter::LoadContents(const ResourceSiteBubbleContents& contents, GreenEssence price,
                                                 bool isPriceAffordable) {
    LoadContents_Internal(contents);
    _isPriceAffordable = isPriceAffordable;
    View().SetGreenEssence(price, isPriceAffordable);
}

void UIResourceSiteBubblePresenter::LoadContents_Restrict(const ResourceSiteBubbleContents& contents,
                                                          const ItemKeyAndAmount& needItem, int amount) {
    LoadContents_Internal(contents);
    RefreshFunctionalItemAmount(needItem, amount);
}

void UIResourceSiteBubblePresenter::LoadContents_Internal(const ResourceSiteBubbleContents& contents) {
    // A fresh answer for each load, since the last one may have been settled already.
    _answer.emplace();
    _mode = contents.Mode;
    _isCleanRobotAffordable = contents.IsCleanRobotAffordable;
    View().SetMode(contents.Mode);
    View().Pop(contents.IsCleanRobotAffordable, contents.NeedTime, contents.Entrance);
}

void UIResourceSiteBubblePresenter::RefreshCleanRobotAffordability(bool isAffordable) {
    _isCleanRobotAffordable = isAffordable;
    View().RefreshCleanRobotAffordability(isAffordable);
}

void UIResourceSiteBubblePresenter::RefreshGreenEssencePriceAffordability(bool isAffordable) {
    _isPriceAffordable = isAffordable;
    View().RefreshPriceAffordability(isAffordable);
}

void UIResourceSiteBubblePresenter::RefreshFunctionalItemAmount(const ItemKeyAndAmount& needItem, int amount) {
    // The item shares this flag with the essence price, so one check in IsAlertView serves both.
    // Owning 3 of 3 is enough; 2 of 3 is not.
    _isPriceAffordable = amount >= needItem.Amount;
    View().SetCorePropRequireItem(amount, needItem.Amount, _itemIcons->Load(needItem.Key));
}

void UIResourceSiteBubblePresenter::HandleOnClickClean() {
    if (IsAlertView()) return Refuse();
    _soundPlayer->PlayOneShot("event:/se/roaming_mode/villagerayout_clean_active");
    if (_answer) _answer->TrySetResult(true);
}

void UIResourceSiteBubblePresenter::Refuse() {
    _soundPlayer->PlayOneShot("event:/se/button_tap_general_negative");
    View().PlayAlertAnimation();
    // The price comes first. The robot list opens just when the price is met, so that a robot is
    // what is missing.
    if (!_isPriceAffordable) return _alert->Pop(AlertOf(_mode));
    _robotList.Run([this] { return ShowCleanRobotListAsync(); });
}

Task<> UIResourceSiteBubblePresenter::ShowCleanRobotListAsync() {
    _cleanRobotListPopup = co_await _popupOpener->OpenAsync("UICleanRobotListPopup");
    // Keeps the flow running for as long as the popup is held; TryCloseCleanRobotListPopup ends it
    // by emptying the handle.
    co_await WaitWhile([this] { return static_cast<bool>(_cleanRobotListPopup); });
}

void UIResourceSiteBubblePresenter::TryCloseCleanRobotListPopup() {
    if (_cleanRobotListPopup) _popupOpener->PopupStack().Close(*std::exchange(_cleanRobotListPopup, nullptr));
}

void UIResourceSiteBubblePresenter::Purge() {
    // Emptied before it is settled, so that contents loaded by whoever wakes on the false are not
    // cleared here. A second call finds nothing to settle.
    if (auto answer = std::exchange(_answer, std::nullopt)) answer->TrySetResult(false);
}

void UIResourceSiteBubblePresenter::Describe(ComponentRecord<UIResourceSiteBubblePresenter>& record) {
    using Self = UIResourceSiteBubblePresenter;
    record.Injects<&Self::_alert, &Self::_popupOpener, &Self::_soundPlayer, &Self::_itemIcons>();
    record.Operations<&Self::HandleOnClickClean, &Self::Purge>();
}

}
