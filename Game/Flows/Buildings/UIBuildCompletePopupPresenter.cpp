/*
 * Fills the popup for a finished building and settles the result that its opener waits for.
 * LoadContents stores the segment and the rewards in members, from which the special blocks are
 * counted, the parts switched on or off and the reward lines written, before the camera turns to
 * the building. The result in _tcs is set by the back key, by the callback of the share popup or,
 * at the latest, by OnDestroy.
 */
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
#include "Game/Previews/Labels/BuildingLabels.h"
#include "Model/Records/Buildings/SegmentRecord.h"

namespace Nimb::Game {

// Without an amount the whole line is hidden and its old text stays as it was, so nullopt means
// "no such reward" rather than zero.
void RewardContainer::Show(const std::optional<std::string>& amount) const {
    ContainerObject->SetActive(amount.has_value());
    if (amount) Text->Text = *amount;
}

void RewardContainer::Describe(Record<RewardContainer>& record) {
    using Self = RewardContainer;
    record.Field("ContainerObject", &Self::ContainerObject);
    record.Field("Text", &Self::Text);
    record.Field("Icon", &Self::Icon);
}

void UIBuildCompletePopupPresenter::LoadContents(const BuildCompleteContents& contents) {
    _segmentRecord = contents.Segment;
    _rewardGroup = contents.Rewards;
    // Needs _segmentRecord, which is set above, and must run before ShowRewards, which subtracts
    // the worth found here from the green essence.
    _specialBlocks = CountSpecialBlocks();
    ShowParts(contents);
    ShowRewards();
    using enum SegmentFocusFlag;
    // The link is kept in a member because the focus has to last as long as the popup; OnDestroy
    // unlinks it.
    _segmentFocusLink =
        _segmentFocusService->FocusSegment(*_segmentRecord, *_cameraFocusTargetRect, Camera | Environment);
    _segmentFocusLink.Link();
}

void UIBuildCompletePopupPresenter::ShowParts(const BuildCompleteContents& contents) const {
    _attractionContainer->SetActive(contents.IsAttraction);
    _attractionConfirm->SetActive(!contents.HideAttractionConfirm);
    // An attraction that allows touch close gets the button but not this message, so the two flags
    // are tested together here and apart below.
    _messageContainerGo->SetActive(contents.AllowTouchClose && !contents.IsAttraction);
    _touchCloseButton->SetActive(contents.AllowTouchClose);
    _onlyPointGo->SetActive(!contents.IsAttraction);
    _fsmController->TransitionToState(contents.IsRenovation);
    // Switches the object that owns the text, not just the text. The name is loaded only when it
    // is visible, while the category text is written in either case.
    _categoryText->Owner().SetActive(!contents.HideBuildingType);
    _buildingName->Owner().SetActive(!contents.HideBuildingType);
    if (!contents.HideBuildingType) _buildingName->LoadContents(*_segmentRecord);
    _categoryText->Text = contents.IsRenovation
                              ? (*_textRepo)[BuildModeTextKeys::StartRenovationTitle]
                              : TextRepoAccessHelper::BuildingType_Name(*_textRepo, _segmentRecord->BuildingType());
    // An attraction keeps the reward area and its background even when it earned nothing. The
    // title further down depends on the rewards alone, so it is missing in that case.
    _rewardGroupGo->SetActive(!_rewardGroup.IsEmpty() || contents.IsAttraction);
    _bgForRewardGo->SetActive(!_rewardGroup.IsEmpty() || contents.IsAttraction);
    _rewardTitleTextGo->SetActive(!_rewardGroup.IsEmpty());
}

void UIBuildCompletePopupPresenter::ShowRewards() const {
    const auto essence = _rewardGroup.TryGetGreenEssence();
    const auto exp = _rewardGroup.TryGetVeskMasterExp();
    const auto happiness = _rewardGroup.TryGetHappiness();
    // Turns a missing reward into nullopt, so that Show hides the line instead of printing a
    // number.
    const auto textOf = [](const auto& amount) {
        return amount ? std::optional(std::to_string(amount->GetValue())) : std::nullopt;
    };
    // The rest is added before the eyes of the player.
    _greenEssence.Show(essence ? std::optional((*essence - _specialBlocks.Worth).ToCommaString()) : std::nullopt);
    // With a reward of 500, of which special blocks are worth 120, the line above starts at 380
    // and this text reads "+120". It is prepared here but stays hidden at first.
    _greenEssencePlusText->Text = "+" + std::to_string(_specialBlocks.Worth.GetValue());
    _greenEssencePlusText->Owner().SetActive(false);
    _veskMasterExp.Show(textOf(exp));
    _happinessPoint.Show(textOf(happiness));
    // The bar stands between two lines and needs both of them; the group around them needs just
    // one.
    _rewardCenterBarGo->SetActive(exp && happiness);
    _happinessVeskMasterExpGroupGo->SetActive(exp || happiness);
}

// Gives an empty result for a segment that is no attraction or has no structure, so the full green
// essence is then shown from the start.
UIBuildCompletePopupPresenter::SpecialBlocks UIBuildCompletePopupPresenter::CountSpecialBlocks() const {
    const SegmentRecord& segment = *_segmentRecord;
    if (!SegmentRecordUtils::IsAttraction(segment) || !segment.Structure) return {};
    BlockPiece pieces;
    SpecialBlocks found;
    for (const auto& [key, amount] : segment.Structure->GetBlockKeyAndAmounts()) {
        const BlockDetailInfo& info = (*_blockDetailTable)[key];
        if (!info.IsSpecialBlock()) continue;
        // Pieces are summed over all special blocks and exchanged once as a total. Three blocks at
        // 10 pieces and two at 25 give 80 pieces and a count of 5.
        pieces += info.BlockPiecePrice * amount;
        found.Count += amount;
    }
    // Without special blocks nothing is exchanged and the worth keeps its default.
    if (found.Count > 0) found.Worth = _blockPieceSettings->ExchangeBlockPieceToGreenEssence(pieces);
    return found;
}

void UIBuildCompletePopupPresenter::HandleOnClickShare() {
    // The opener is optional. When it is absent the player gets an alert and the result stays
    // open, so the popup goes on waiting.
    if (!_shareAttractionPopupOpener) return _alert->Pop_NotYetImplemented();
    // The result becomes Share when the opener calls back, not at the click. The callback holds
    // its own copy of the completion source and so does not need this popup, and it is mutable
    // because it changes that copy.
    _shareAttractionPopupOpener->OpenAsync(_segmentRecord, [tcs = _tcs]() mutable { tcs.TrySetResult(Result::Share); });
}

// Covers a popup that goes without an answer: whoever awaits WaitForResult would otherwise wait
// forever. If a result was set before, the attempt here leaves it as it is.
void UIBuildCompletePopupPresenter::OnDestroy() {
    _cts.CancelAndDispose();
    _segmentFocusLink.Unlink();
    _tcs.TrySetResult(Result::Closed);
}

void UIBuildCompletePopupPresenter::Describe(ComponentRecord<UIBuildCompletePopupPresenter>& record) {
    using Self = UIBuildCompletePopupPresenter;
    // Members that LoadContents fills, and the two task sources, are absent from these lists
    // because they are state of one showing.
    record.Fields<&Self::_effectMoveDelay, &Self::_effectSimulationSpeed, &Self::_greenEssenceChangeDuration,
                  &Self::_greenEssenceChangeColor, &Self::_happinessPoint, &Self::_greenEssence, &Self::_veskMasterExp,
                  &Self::_greenEssencePlusText, &Self::_gePlusTweenTargetPosition, &Self::_gePlusTweenAlpha,
                  &Self::_topCurrencyRoot, &Self::_attractionContainer, &Self::_attractionConfirm,
                  &Self::_touchCloseButton, &Self::_messageContainerGo, &Self::_onlyPointGo, &Self::_rewardCenterBarGo,
                  &Self::_happinessVeskMasterExpGroupGo, &Self::_rewardGroupGo, &Self::_bgForRewardGo,
                  &Self::_rewardTitleTextGo, &Self::_categoryText, &Self::_buildingName, &Self::_fsmController,
                  &Self::_cameraFocusTargetRect, &Self::_specialBlockParticleStartPosition, &Self::_timelineDirector,
                  &Self::_timelineDirectorSpecialBlockReward>();
    record.Operations<&Self::HandleBackKeyBehaviour, &Self::HandleOnClickShare, &Self::HandleStartGainEffect>();
    record
        .Injects<&Self::_gainFlow, &Self::_gainEffectPlayer, &Self::_interruptionLock, &Self::_topCurrencyListOpener,
                 &Self::_uiTopLeftThumbOpener, &Self::_segmentFocusService, &Self::_textRepo, &Self::_blockDetailTable,
                 &Self::_blockPieceSettings, &Self::_alert, &Self::_shareAttractionPopupOpener>();
}

namespace {
const RegisterComponent<UIBuildCompletePopupPresenter> registeredUIBuildCompletePopupPresenter;
}

}
