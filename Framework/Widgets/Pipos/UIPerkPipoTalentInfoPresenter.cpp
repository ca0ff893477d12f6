/*
 * Fills a panel with a talent's icon, title, description and level, and opens the tooltip of the
 * item that some talents bring. LoadContents keeps a pointer to the talent, which a click or the
 * delayed opening reads later, so the talent must live as long as the panel shows it. The tooltip
 * class wraps such a panel and asks for the item's tooltip at once.
 */
#include "Framework/Widgets/Pipos/UIPerkPipoTalentInfoPresenter.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Items/ItemTable.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/DefaultScreens/RegisterScreen.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Records/ValueForms.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"
#include "Framework/Widgets/Pipos/UIPerkTalentIcon.h"

namespace Nimb::Framework {

void UIPerkPipoTalentInfoPresenter::LoadContents(const PerkPipoTalentInfo& talentInfo, Level level,
                                                 ShowItemTooltip showItemTooltip) {
    _talentInfo = &talentInfo;
    _icon->LoadContents(&talentInfo, level);
    SetText(_titleText, (*_textRepo)[talentInfo.Title]);
    SetText(_descText, DescriptionOf(talentInfo, level));
    const bool hasItem = talentInfo.TalentType == PerkPipoTalentType::AddBonusItemGetProbability;
    // The button is set on each load, as a reused panel may have shown another kind of talent
    // before. It stays hidden when the tooltip opens by itself.
    _detailTooltipButton->Owner().SetActive(hasItem && showItemTooltip == ShowItemTooltip::OnClick);
    // Not awaited: the task runs on after this method returns and checks for itself whether the
    // tooltip is still wanted.
    if (hasItem && showItemTooltip == ShowItemTooltip::AtOnce) OpenItemTooltipSoonAsync();
    _levelIconListPresenter->LoadContents(level, PipoGainState::None, PlayAnimation::No);
}

void UIPerkPipoTalentInfoPresenter::LoadContentsForCitizen() {
    // Makes clicks do nothing and stops an opening that is still waiting, since its talent no
    // longer matches.
    _talentInfo = nullptr;
    SetText(_titleText, (*_textRepo)[PerkPipoTextKeys::CitizenEmptyTalentName]);
    SetText(_descText, (*_textRepo)[PerkPipoTextKeys::CitizenEmptyTalentDesc]);
    _icon->LoadContents(nullptr, Level::Zero);
    _detailTooltipButton->Owner().SetActive(false);
    _levelIconListPresenter->LoadContents(Level::Zero, PipoGainState::None, PlayAnimation::No);
}

// The value for the level is turned to text, colored and put into the talent's pattern. Item
// talents take the item's name as {0} and the value as {1}; the others take the value as {0}.
std::string UIPerkPipoTalentInfoPresenter::DescriptionOf(const PerkPipoTalentInfo& talentInfo, Level level) const {
    // Team mastery is a plain number; the other talents are shown as percentages.
    const bool isPercentage = talentInfo.TalentType != PerkPipoTalentType::AddTeamMastery;
    const std::string amount = std::to_string(talentInfo.GetParam(level)) + (isPercentage ? "%" : "");
    const std::string value = RichTextHelper::Color(_effectValueTextColor, amount);
    std::string text = talentInfo.TalentType == PerkPipoTalentType::AddBonusItemGetProbability
                           ? TextRepoUtils::Format(*_textRepo, talentInfo.EffectDesc, RewardNameOf(talentInfo), value)
                           : TextRepoUtils::Format(*_textRepo, talentInfo.EffectDesc, value);
    // Most texts bring a percent sign of their own behind the value.
    const std::size_t sign = text.rfind('%');
    // For example, "{0}% more" with 5 gives a colored 5% followed by the pattern's own sign. The
    // search from the end finds the pattern's sign, and one is left.
    if (isPercentage && sign != std::string::npos) text.erase(sign, 1);
    return text;
}

// Only for talents that bring an item, as it takes the single reward for granted.
std::string UIPerkPipoTalentInfoPresenter::RewardNameOf(const PerkPipoTalentInfo& talentInfo) const {
    const IItemInfo& item = (*_itemTable)[talentInfo.AddBonus.RewardItems.Single().Key];
    return RichTextHelper::Color(_effectRewardItemNameTextColor, (*_textRepo)[item.Name]);
}

// The place of the item's tooltip is known once this one has been laid out.
Task<> UIPerkPipoTalentInfoPresenter::OpenItemTooltipSoonAsync() {
    // Kept to notice whether another talent was loaded during the wait.
    const PerkPipoTalentInfo* wanted = _talentInfo;
    co_await Delay(0.001);
    // The panel may have been destroyed, hidden or filled anew in the meantime. Whether it is
    // alive must be asked first.
    if (IsAlive() && IsActiveAndEnabled() && wanted == _talentInfo) HandleOnClickItemTooltip();
}

void UIPerkPipoTalentInfoPresenter::HandleOnClickItemTooltip() {
    // The opener is optional, and there is no talent before the first load or for a citizen.
    if (!_itemSimpleTooltipOpener || !_talentInfo) return;
    RectTransform& target = _tooltipTarget ? *_tooltipTarget : Owner().GetRectTransform();
    // The kind of talent isn't checked here. The button is hidden and the delayed opening is not
    // started for talents without an item.
    _itemSimpleTooltipOpener->Open(target, _talentInfo->AddBonus.RewardItems.Single().Key,
                                   {.First = TooltipPlace::FirstTry::Pivot, .SecondTarget = _tooltipSecondTarget});
}

void UIPerkPipoTalentInfoPresenter::Describe(ComponentRecord<UIPerkPipoTalentInfoPresenter>& record) {
    using Self = UIPerkPipoTalentInfoPresenter;
    record.Fields<&Self::_icon, &Self::_titleText, &Self::_descText, &Self::_levelIconListPresenter>();
    record.Field<&Self::_detailTooltipButton>().With(Label{"$client.Term.Details"});
    // May be null, in which case the tooltip opens at the panel itself.
    record.Field<&Self::_tooltipTarget>().With(LeftOut{});
    record.Field<&Self::_tooltipSecondTarget>().With(LeftOut{});
    record.Fields<&Self::_effectValueTextColor, &Self::_effectRewardItemNameTextColor>();
    record.Injects<&Self::_textRepo, &Self::_itemTable, &Self::_itemSimpleTooltipOpener>();
    record.Operation("HandleOnClickItemTooltip", &Self::HandleOnClickItemTooltip)
        .With(CalledBy{"_detailTooltipButton"});
}

void UIPipoTalentInfoTooltip::LoadContents(const PerkPipoTalentInfo& talentInfo, Level level) {
    _talentInfoPresenter->LoadContents(talentInfo, level, ShowItemTooltip::AtOnce);
    // Comes after the contents are set, so that the layout fits the new texts before the delayed
    // item tooltip looks for its place.
    ForceRebuildLayoutImmediate();
}

void UIPipoTalentInfoTooltip::Describe(ComponentRecord<UIPipoTalentInfoTooltip>& record) {
    record.Extends<UITooltipBase>();
    record.Fields<&UIPipoTalentInfoTooltip::_talentInfoPresenter>();
}

namespace {
const RegisterComponent<UIPerkPipoTalentInfoPresenter> registeredUIPerkPipoTalentInfoPresenter;
// UIPerkTalentIcon opens the tooltip by this name, so both must change together.
const RegisterScreen<UIPipoTalentInfoTooltip> registeredUIPipoTalentInfoTooltip("UITooltip_PerkTalentInfo",
                                                                                ScreenKind::Tooltip);
}

}
