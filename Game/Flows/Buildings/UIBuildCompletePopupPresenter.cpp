#include "Game/Flows/Buildings/UIBuildCompletePopupPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Numbers/NumberText.h"
#include "Data/Tables/Blocks/BlockDetailTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Data/Texts/Keys/BuildModeTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Records/ValueForms.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

void RewardContainer::Show(const std::optional<std::string>& amount) const {
    ContainerObject->SetActive(amount.has_value());
    if (amount) Text->Text = *amount;
}

void RewardContainer::Describe(Record<RewardContainer>& record) {
    record.Field("ContainerObject", &RewardContainer::ContainerObject);
    record.Field("Text", &RewardContainer::Text);
    record.Field("Icon", &RewardContainer::Icon);
}

void UIBuildCompletePopupPresenter::LoadContents(const BuildCompleteContents& contents) {
    _segmentRecord = contents.Segment;
    _rewardGroup = contents.Rewards;
    _specialBlocks = CountSpecialBlocks();
    ShowParts(contents);
    ShowRewards();
    using enum SegmentFocusFlag;
    _segmentFocusLink =
        _segmentFocusService->FocusSegment(*_segmentRecord, *_cameraFocusTargetRect, Camera | Environment);
    _segmentFocusLink.Link();
}

void UIBuildCompletePopupPresenter::ShowParts(const BuildCompleteContents& contents) const {
    _attractionContainer->SetActive(contents.IsAttraction);
    _attractionConfirm->SetActive(!contents.HideAttractionConfirm);
    _messageContainerGo->SetActive(contents.AllowTouchClose && !contents.IsAttraction);
    _touchCloseButton->SetActive(contents.AllowTouchClose);
    _onlyPointGo->SetActive(!contents.IsAttraction);
    _fsmController->TransitionToState(contents.IsRenovation);
    _categoryText->Owner().SetActive(!contents.HideBuildingType);
    _categoryText->Text = contents.IsRenovation
                              ? (*_textRepo)[BuildModeTextKeys::StartRenovationTitle]
                              : TextRepoAccessHelper::BuildingType_Name(*_textRepo, _segmentRecord->BuildingType());
    _rewardGroupGo->SetActive(!_rewardGroup.IsEmpty() || contents.IsAttraction);
    _bgForRewardGo->SetActive(!_rewardGroup.IsEmpty() || contents.IsAttraction);
    _rewardTitleTextGo->SetActive(!_rewardGroup.IsEmpty());
}

void UIBuildCompletePopupPresenter::ShowRewards() const {
    const auto essence = _rewardGroup.TryGetGreenEssence();
    const auto exp = _rewardGroup.TryGetVeskMasterExp();
    const auto happiness = _rewardGroup.TryGetHappiness();
    const auto textOf = [](const auto& amount) {
        return amount ? std::optional(std::to_string(amount->GetValue())) : std::nullopt;
    };
    // The rest is added before the eyes of the player.
    _greenEssence.Show(essence ? std::optional((*essence - _specialBlocks.Worth).ToCommaString()) : std::nullopt);
    _greenEssencePlusText->Text = "+" + std::to_string(_specialBlocks.Worth.GetValue());
    _greenEssencePlusText->Owner().SetActive(false);
    _veskMasterExp.Show(textOf(exp));
    _happinessPoint.Show(textOf(happiness));
    _rewardCenterBarGo->SetActive(exp && happiness);
    _happinessVeskMasterExpGroupGo->SetActive(exp || happiness);
}

UIBuildCompletePopupPresenter::SpecialBlocks UIBuildCompletePopupPresenter::CountSpecialBlocks() const {
    const SegmentRecord& segment = *_segmentRecord;
    if (!SegmentRecordUtils::IsAttraction(segment) || !segment.Structure) return {};
    BlockPiece pieces;
    SpecialBlocks found;
    for (const auto& [key, amount] : segment.Structure->GetBlockKeyAndAmounts()) {
        const BlockDetailInfo& info = (*_blockDetailTable)[key];
        if (!info.IsSpecialBlock()) continue;
        pieces += info.BlockPiecePrice * amount;
        found.Count += amount;
    }
    if (found.Count > 0) found.Worth = _blockPieceSettings->ExchangeBlockPieceToGreenEssence(pieces);
    return found;
}

void UIBuildCompletePopupPresenter::HandleOnClickShare() {
    if (!_shareAttractionPopupOpener) return _alert->Pop_NotYetImplemented();
    _shareAttractionPopupOpener->OpenAsync(_segmentRecord, [tcs = _tcs]() mutable { tcs.TrySetResult(Result::Share); });
}

void UIBuildCompletePopupPresenter::OnDestroy() {
    _cts.CancelAndDispose();
    _segmentFocusLink.Unlink();
    _tcs.TrySetResult(Result::Closed);
}

void UIBuildCompletePopupPresenter::Describe(ComponentRecord<UIBuildCompletePopupPresenter>& record) {
    using Self = UIBuildCompletePopupPresenter;
    record.Field<&Self::_effectMoveDelay>();
    record.Field<&Self::_effectSimulationSpeed>();
    record.Field<&Self::_greenEssenceChangeDuration>();
    record.Field<&Self::_greenEssenceChangeColor>();
    record.Field<&Self::_happinessPoint>();
    record.Field<&Self::_greenEssence>();
    record.Field<&Self::_veskMasterExp>();
    record.Field<&Self::_greenEssencePlusText>();
    record.Field<&Self::_gePlusTweenTargetPosition>();
    record.Field<&Self::_gePlusTweenAlpha>();
    record.Field<&Self::_topCurrencyRoot>();
    record.Field<&Self::_attractionContainer>();
    record.Field<&Self::_attractionConfirm>();
    record.Field<&Self::_touchCloseButton>();
    record.Field<&Self::_messageContainerGo>();
    record.Field<&Self::_onlyPointGo>();
    record.Field<&Self::_rewardCenterBarGo>();
    record.Field<&Self::_happinessVeskMasterExpGroupGo>();
    record.Field<&Self::_rewardGroupGo>();
    record.Field<&Self::_bgForRewardGo>();
    record.Field<&Self::_rewardTitleTextGo>();
    record.Field<&Self::_categoryText>();
    record.Field<&Self::_fsmController>();
    record.Field<&Self::_cameraFocusTargetRect>();
    record.Field<&Self::_specialBlockParticleStartPosition>();
    record.Field<&Self::_timelineDirector>();
    record.Field<&Self::_timelineDirectorSpecialBlockReward>();
    record.Operation("HandleBackKeyBehaviour", &Self::HandleBackKeyBehaviour);
    record.Operation("HandleOnClickShare", &Self::HandleOnClickShare);
    record.Operation("HandleStartGainEffect", &Self::HandleStartGainEffect);
    record.Inject(&Self::_gainFlow);
    record.Inject(&Self::_gainEffectPlayer);
    record.Inject(&Self::_interruptionLock);
    record.Inject(&Self::_topCurrencyListOpener);
    record.Inject(&Self::_uiTopLeftThumbOpener);
    record.Inject(&Self::_segmentFocusService);
    record.Inject(&Self::_textRepo);
    record.Inject(&Self::_blockDetailTable);
    record.Inject(&Self::_blockPieceSettings);
    record.Inject(&Self::_alert);
    record.Inject(&Self::_shareAttractionPopupOpener);
}

namespace {
const RegisterComponent<UIBuildCompletePopupPresenter> registeredUIBuildCompletePopupPresenter;
}

}
