/*
 * Fills two small views: a badge that shows only when it has an icon, and the membership bonus
 * with its currency icon and amount. For the bonus, LoadContents makes the view active,
 * WaitForEndAnimation tells when it is done, and hiding it again is left to the caller.
 */
#include "Features/Gacha/Blocks/Results/ResultWidgets.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Widgets/Currencies/UISeasonCurrencyPresenter.h"

namespace Nimb::Game {

void UISpecialBlockGachaGradeOnlyBadgePresenter::LoadContents(const std::string& icon) {
    // Set on each call, so a badge hidden for one machine comes back for the next that has an
    // icon.
    Owner().SetActive(!icon.empty());
    if (!icon.empty()) _image->SetCataloguedSpriteAsync(icon, Framework::Placeholder::Shown);
}

void UISpecialBlockGachaGradeOnlyBadgePresenter::Describe(
    ComponentRecord<UISpecialBlockGachaGradeOnlyBadgePresenter>& record) {
    record.Fields<&UISpecialBlockGachaGradeOnlyBadgePresenter::_image>();
}

void UIMembershipBonusBlockMileageEffectPresenter::LoadContents(const std::optional<SeasonCurrencyKey>& key,
                                                                std::int64_t amount) {
    Owner().SetActive(true);
    _seasonCurrencyIcon->LoadContents(key);
    _amountText->Text = "+" + std::to_string(amount);
}

Task<> UIMembershipBonusBlockMileageEffectPresenter::WaitForEndAnimation() {
    // The wait may outlast the component, so the condition holds a handle and not this. Once the
    // component is gone the wait ends, and its caller can go on.
    return WaitUntil([self = Handle(this)] { return !self || self->_animator->CurrentState().IsFinished(); });
}

void UIMembershipBonusBlockMileageEffectPresenter::Describe(
    ComponentRecord<UIMembershipBonusBlockMileageEffectPresenter>& record) {
    using Self = UIMembershipBonusBlockMileageEffectPresenter;
    record.Fields<&Self::_animator, &Self::_seasonCurrencyIcon, &Self::_amountText>();
}

namespace {
const RegisterComponent<UISpecialBlockGachaGradeOnlyBadgePresenter>
    registeredUISpecialBlockGachaGradeOnlyBadgePresenter;
const RegisterComponent<UIMembershipBonusBlockMileageEffectPresenter>
    registeredUIMembershipBonusBlockMileageEffectPresenter;
}

}
