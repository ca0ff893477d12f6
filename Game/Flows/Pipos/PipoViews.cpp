/*
 * Turns a Pipo's key, level and gain state into the texts and icons of its info widgets.
 * UISimplePipoPerkCategoryAndTalentPresenter looks up the Pipo's table row and passes the details
 * to the category presenter and the talent to the talent presenter. The gain state travels along
 * unchanged and decides whether a next value is shown and which values are coloured. The story
 * presenter stands apart and just sets two texts.
 */
#include "Game/Flows/Pipos/PipoViews.h"

#include "Base/Interface/Texts.h"
#include "Data/Tables/Items/ItemTable.h"
#include "Data/Tables/Pipos/PerkPipoRichTable.h"
#include "Data/Texts/Keys/PipoTextKeys.h"
#include "Data/Texts/RichTextHelper.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Connecting/PipelineSystemFactory.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Framework/Widgets/Elements/Groups.h"
#include "Framework/Widgets/Pipos/UIPerkTalentIcon.h"
#include "Model/Records/Pipos/PerkPipoRecordSet.h"
#include "World/StreetLife/Portraits/PipoSources.h"

namespace Nimb::Game {

void UISimplePerkCategoryPresenter::LoadContents(PerkKey perkKey, const PerkPipoDetailInfo& perkPipoDetailInfo,
                                                 Level level, PipoGainState pipoGainState) {
    // The same widget is loaded again when the player pages, so the pipeline of the previous Pipo
    // is removed before one is built for the new key.
    _pipelineSystemFactory->Destroy(_pipelineDefComponent->Owner());
    _pipelineSystemFactory->Build(*_pipelineDefComponent).Add(SourceOption_PerkKey{perkKey}).Connect();
    // A next value makes sense just before a level-up of a Pipo that already has a level.
    const bool isRising = level != Level::Zero && pipoGainState == PipoGainState::BeforeLevelUp;
    // Set before the return below, so that a Pipo of level zero also switches off the next value
    // left by an earlier load.
    if (_nextLevelMasteryText) _nextLevelMasteryText->Owner().SetActive(isRising);
    // The category's pipeline is already connected by now, so level zero skips just the mastery
    // points.
    if (level == Level::Zero) return;
    const auto points = [&](Level of) { return perkPipoDetailInfo.GetMasteryPointFromLevel(of).ToString(); };
    if (_masteryText) _masteryText->SetText(points(level));
    if (isRising && _nextLevelMasteryText) _nextLevelMasteryText->Text = points(level.Next());
}

void UISimplePerkCategoryPresenter::Describe(ComponentRecord<UISimplePerkCategoryPresenter>& record) {
    using Self = UISimplePerkCategoryPresenter;
    record.Fields<&Self::_masteryText, &Self::_nextLevelMasteryText, &Self::_pipelineDefComponent>();
    record.Injects<&Self::_pipelineSystemFactory>();
}

void UISimplePipoTalentPresenter::LoadContents(const PerkPipoTalentInfo* perkPipoTalentInfo, Level level,
                                               PipoGainState pipoGainState) {
    TrySetText(_titleText, GetTitle(perkPipoTalentInfo));
    if (_descText) _descText->Text = GetDesc(perkPipoTalentInfo, level, pipoGainState);
    if (_pipoTalentLevelIconListPresenter) {
        // Without a talent the level icons get level zero, whatever level the Pipo has.
        _pipoTalentLevelIconListPresenter->LoadContents(perkPipoTalentInfo ? level : Level::Zero, pipoGainState,
                                                        Framework::PlayAnimation::Yes);
    }
    // Unlike the parts above, the icon is required. It receives the talent even when that is null.
    _icon->LoadContents(perkPipoTalentInfo, level);
}

std::string UISimplePipoTalentPresenter::GetTitle(const PerkPipoTalentInfo* talent) const {
    // The fallback is wrapped in a TextKey so that both branches have one type.
    return (*_textRepo)[talent ? talent->Title : TextKey(PerkPipoTextKeys::CitizenEmptyTalentName)];
}

std::string UISimplePipoTalentPresenter::GetDesc(const PerkPipoTalentInfo* talent, Level level,
                                                 PipoGainState pipoGainState) const {
    // Must stay first, since the lines below read the talent.
    if (!talent) return (*_textRepo)[PerkPipoTextKeys::CitizenEmptyTalentDesc];
    // A Pipo of level zero has no value to fill in, so it gets a description without one, and
    // GetParam is not asked for level zero.
    if (level == Level::Zero) return (*_textRepo)[talent->NoLevelEffectDesc];
    const std::string value = GetValue(*talent, level, pipoGainState);
    if (talent->TalentType != PerkPipoTalentType::AddBonusItemGetProbability) {
        // The pattern takes one argument here: a pattern "FormatMore" with the value 10 gives
        // "FormatMore 10".
        return TextRepoUtils::Format(*_textRepo, talent->EffectDesc, value);
    }
    // Single expects exactly one reward item, so a talent of this type must list one and no more.
    const ItemKey item = talent->AddBonus.RewardItems.Single().Key;
    // The item's name comes first and the value second. A table pattern for this type has to count
    // on that order, as in "Crystal/7".
    return TextRepoUtils::Format(*_textRepo, talent->EffectDesc, (*_textRepo)[(*_itemTable)[item].Name], value);
}

std::string UISimplePipoTalentPresenter::GetValue(const PerkPipoTalentInfo& talent, Level level,
                                                  PipoGainState pipoGainState) const {
    // The plain number for the level given. With the parameters 5, 10 and 15, level 2 gives 10.
    const std::string value = std::to_string(talent.GetParam(level));
    const auto rising = [this](const std::string& text) {
        return RichTextHelper::Color(_talentNextLevelValueColor, text);
    };
    switch (pipoGainState) {
        case PipoGainState::BeforeLevelUp:
            // Shows the present value plain and the next one coloured after an arrow. With 5, 10
            // and 15 at level 2 that is 10, the arrow and 15. The talent needs a parameter for the
            // next level as well.
            return value + rising("\u25B6" + std::to_string(talent.GetParam(level.Next())));
        // The level passed in is already the new one here, so its own value is coloured and
        // nothing is added to it.
        case PipoGainState::AfterLevelUp: return rising(value);
        default: return value;
    }
}

void UISimplePipoTalentPresenter::Describe(ComponentRecord<UISimplePipoTalentPresenter>& record) {
    using Self = UISimplePipoTalentPresenter;
    record.Fields<&Self::_icon, &Self::_titleText, &Self::_descText, &Self::_pipoTalentLevelIconListPresenter,
                  &Self::_talentNextLevelValueColor>();
    record.Injects<&Self::_textRepo, &Self::_itemTable>();
}

void UISimplePipoPerkCategoryAndTalentPresenter::LoadContents(PerkKey perkKey, Level level,
                                                              PipoGainState pipoGainState) {
    const PerkPipoRichInfo& info = (*_perkPipoRichTable)[perkKey];
    _simplePerkCategoryPresenter->LoadContents(perkKey, info.Detail, level, pipoGainState);
    // The talent goes on as a pointer, which is null for a Pipo without one.
    _simplePipoTalentPresenter->LoadContents(info.Talent, level, pipoGainState);
    if (_pipoLevelIconListPresenter) {
        // The level icons play their animation just for a Pipo in the player's records, so
        // browsing others stays still.
        const bool isOwned = _perkRecordSet->Has(perkKey);
        _pipoLevelIconListPresenter->LoadContents(
            level, pipoGainState, isOwned ? Framework::PlayAnimation::Yes : Framework::PlayAnimation::No);
    }
    if (_pipoGainStateFSMController) {
        // The gain's number is the state's index, so the controller's states must follow the order
        // of PipoGainState.
        _pipoGainStateFSMController->SetStateWithoutTransition(static_cast<int>(pipoGainState));
    }
}

void UISimplePipoPerkCategoryAndTalentPresenter::Describe(
    ComponentRecord<UISimplePipoPerkCategoryAndTalentPresenter>& record) {
    using Self = UISimplePipoPerkCategoryAndTalentPresenter;
    record.Fields<&Self::_simplePerkCategoryPresenter, &Self::_simplePipoTalentPresenter,
                  &Self::_pipoLevelIconListPresenter, &Self::_pipoGainStateFSMController>();
    record.Injects<&Self::_perkPipoRichTable, &Self::_perkRecordSet>();
}

void UISimplePipoStoryPresenter::LoadContents(const std::string& headline, const std::string& story) {
    _headlineText->Text = headline;
    _storyText->Text = story;
}

void UISimplePipoStoryPresenter::Describe(ComponentRecord<UISimplePipoStoryPresenter>& record) {
    using Self = UISimplePipoStoryPresenter;
    record.Fields<&Self::_headlineText, &Self::_storyText>();
}

namespace {
const RegisterComponent<UISimplePerkCategoryPresenter> registeredUISimplePerkCategoryPresenter;
const RegisterComponent<UISimplePipoTalentPresenter> registeredUISimplePipoTalentPresenter;
const RegisterComponent<UISimplePipoPerkCategoryAndTalentPresenter>
    registeredUISimplePipoPerkCategoryAndTalentPresenter;
const RegisterComponent<UISimplePipoStoryPresenter> registeredUISimplePipoStoryPresenter;
}

}
