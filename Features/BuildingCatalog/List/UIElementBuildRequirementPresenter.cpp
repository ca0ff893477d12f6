/*
 * Shows one requirement at a time as a level, a creator grade or an amount with an icon. Each
 * LoadContents calls Show first, to switch the parts on and off, and then fills the part that
 * remains. Happiness takes the same path as the other amounts.
 */
#include "Features/BuildingCatalog/List/UIElementBuildRequirementPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIElementBuildRequirementPresenter> registeredUIElementBuildRequirementPresenter;
}

// Only the reached part is colored, and only below the target: 3 of 5 gives a colored "3" and then
// "/5". With 5 of 5 nothing is colored, since equal counts as enough.
std::string UIElementBuildRequirementPresenter::BuildAmountText(std::int64_t current, std::int64_t target,
                                                                Color notEnoughColor) {
    const std::string reached =
        current < target ? RichTextHelper::Color(notEnoughColor, current) : std::to_string(current);
    return reached + "/" + std::to_string(target);
}

void UIElementBuildRequirementPresenter::Show(Sign sign) {
    _levelPresenter->Owner().SetActive(sign == Sign::Level);
    _creatorGradeIconPresenter->Owner().SetActive(sign == Sign::CreatorGrade);
    _amountText->Owner().SetActive(sign == Sign::Amount);
    // WeekDay stands in for any type without an icon, so SetIcon hides the image. For an amount
    // the caller has to call SetIcon itself.
    if (sign != Sign::Amount) SetIcon(PlayEventType::WeekDay);
}

void UIElementBuildRequirementPresenter::SetIcon(PlayEventType type) {
    const bool isHappiness = type == PlayEventType::HappinessPoint;
    _iconImage->Owner().SetActive(isHappiness || type == PlayEventType::SpecialPerkCount);
    // Types other than happiness all get the Pipo sprite. That does not show, because the image is
    // off for those except SpecialPerkCount.
    _iconImage->Sprite = isHappiness ? _happinessPointIcon : _perkPipoIcon;
}

void UIElementBuildRequirementPresenter::LoadContents(HappinessPoint current, HappinessPoint target) {
    LoadContents(PlayEventType::HappinessPoint, {current.GetValue(), target.GetValue()});
}

void UIElementBuildRequirementPresenter::LoadContents(PlayEventType type, const PlayConditionProgress& progress) {
    Show(Sign::Amount);
    SetIcon(type);
    // Perk counts use the text of the progress itself, so they never take _notEnoughColor from
    // here.
    SetText(_amountText, type == PlayEventType::SpecialPerkCount
                             ? progress.ToDisplayString()
                             : BuildAmountText(progress.Current, progress.Target, _notEnoughColor));
}

void UIElementBuildRequirementPresenter::LoadContents(Level level) {
    Show(Sign::Level);
    _levelPresenter->LoadContents(level);
}

void UIElementBuildRequirementPresenter::LoadContents(const CreatorGradeInfo& creatorGradeInfo) {
    Show(Sign::CreatorGrade);
    _creatorGradeIconPresenter->SetGrade(creatorGradeInfo.CreatorGrade, creatorGradeInfo.CreatorGradeSubLevel);
}

void UIElementBuildRequirementPresenter::Describe(ComponentRecord<UIElementBuildRequirementPresenter>& record) {
    using Self = UIElementBuildRequirementPresenter;
    record.Fields<&Self::_iconImage, &Self::_amountText, &Self::_notEnoughColor, &Self::_levelPresenter,
                  &Self::_creatorGradeIconPresenter, &Self::_happinessPointIcon, &Self::_perkPipoIcon>();
}

}
