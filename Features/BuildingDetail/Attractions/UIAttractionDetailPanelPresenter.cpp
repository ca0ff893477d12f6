/*
 * Fills the panel of a finished attraction and carries out what its buttons offer. LoadContents
 * hands the segment to the base panel and the info record to the facts and makers presenters, and
 * everything later asks Segment() for what is shown now. Work that takes time is started through
 * the shared _flow. Because the same panel can be loaded with another attraction during a wait,
 * code that goes on after one either compares the segment again or uses only local copies.
 */
#include "Features/BuildingDetail/Attractions/UIAttractionDetailPanelPresenter.h"

#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildingDetail/Attractions/UIAttractionFactsPresenter.h"
#include "Features/BuildingDetail/Attractions/UIAttractionFillCompleteRewardPresenter.h"
#include "Features/BuildingDetail/Attractions/UIAttractionMakersPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/Screens/Notices/UINoticeOpener.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Game/Rules/Navigation/SegmentNavigator.h"
#include "Game/Travel/Focus/RectLightWallBlingEffect.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"
#include "Model/Records/Village/PipoMannequinRecords.h"
#include "Model/Transactions/Transactor.h"
#include "Network/World/BuildingManagementApi.h"

namespace Nimb::Game {

void UIAttractionDetailPanelPresenter::LoadContents(std::shared_ptr<SegmentRecord> segmentRecord,
                                                    std::shared_ptr<AttractionInfoRecord> attractionInfoRecord) {
    // The pointer is moved away here, so this must come first: the lines below reach the building
    // only through Segment().
    ShowBuilding(std::move(segmentRecord));
    _signatureState->SetStateWithoutTransition(IsSignatureBuilding());
    // The panel may be loaded again at any time, so the reward starts hidden;
    // PlayIntroTimelineAsync shows it for as long as the gains play.
    _fillCompleteReward->Owner().SetActive(false);
    // The facts only borrow the record. They must load before the next line moves the pointer
    // away, or this would dereference null.
    _facts->LoadContents(*Segment(), *attractionInfoRecord);
    _makers->LoadContents(std::move(attractionInfoRecord));
}

void UIAttractionDetailPanelPresenter::Purge() {
    UIBuildingDetailPanel::Purge();
    // The wall exists only once a signature has been set from this panel. It is cleared but kept
    // for the next time.
    if (_lightWall) _lightWall->Clear();
}

Task<> UIAttractionDetailPanelPresenter::PlayIntroTimelineAsync(GreenEssence greenEssence, VeskMasterExp veskMasterExp,
                                                                bool showMailNotice) {
    // The reward is switched on before it is loaded and played, and off again before the alert.
    // The mail notice comes last, and only if asked for.
    _fillCompleteReward->Owner().SetActive(true);
    _fillCompleteReward->LoadContents(greenEssence, veskMasterExp);
    // What follows uses members, so the wait is tied to the life of this panel.
    co_await IfAlive(*this, _fillCompleteReward->PlayGainFlowAsync());
    _fillCompleteReward->Owner().SetActive(false);
    _alert->Pop(AttractionTextKeys::AlertCompleteFillSpecialBlock);
    if (!showMailNotice) co_return;
    _noticeOpener->Open((*_textRepo)[AttractionTextKeys::NoticeSpecialBlockMailSent],
                        Framework::UINoticeOpener::IconType::Mail);
}

SegmentNavigator& UIAttractionDetailPanelPresenter::Navigator() const { return *_navigator; }

void UIAttractionDetailPanelPresenter::GoTo(std::shared_ptr<SegmentRecord> segmentRecord) {
    // The lambda captures GoTo's own parameter by reference and moves from it, so it can be called
    // only once and only before GoTo returns.
    _flow.Run([this, &segmentRecord] {
        // The panel that the task yields is not needed here. If this panel can show the other
        // attraction, it is simply loaded again.
        return WaitForEnd(_attractionPanelOpener->OpenPanelOrReloadContentsAsync(std::move(segmentRecord)));
    });
}

bool UIAttractionDetailPanelPresenter::IsSignatureBuilding() const {
    // There may be no signature at all, which counts as false. Guids are compared rather than
    // pointers, so two record objects for one segment still match.
    const auto signature = _segmentRecordSet->Signature();
    return signature && signature->Guid == Segment()->Guid;
}

void UIAttractionDetailPanelPresenter::HandleOnClickSetSignature() {
    // Nothing is sent to the server when the attraction already is the signature.
    if (IsSignatureBuilding()) return _alert->Pop(AttractionTextKeys::AlertAlreadySignatureBuilding);
    _flow.Run([this] { return SetSignatureAsync(); });
}

Task<> UIAttractionDetailPanelPresenter::SetSignatureAsync() {
    // This copy keeps the record alive during the request and remembers for which attraction it
    // was made.
    const std::shared_ptr<SegmentRecord> segment = Segment();
    co_await IfAlive(*this,
                     CommitAsync(*_transactor, _buildingManagementApi->ChangeSignatureSegmentAsync(segment->Guid)));
    // The panel may show something else by now.
    if (Segment() != segment) co_return;
    // The change is animated here because the player has just caused it, whereas LoadContents sets
    // the state at once.
    _signatureState->TransitionToState(true);
    _alert->Pop(AttractionTextKeys::AlertSuccessRegisterSignatureBuilding);
    // Made on first use and reused afterwards; Purge relies on it being empty until then.
    if (!_lightWall) _lightWall = MakeOwned<SegmentLightWall>(*_lightWalls);
    _lightWall->Show(*segment);
    // The task is not awaited, so SetSignatureAsync ends without waiting for the wall to vanish.
    _lightWall->HideAfterAppearingAsync();
}

void UIAttractionDetailPanelPresenter::HandleOnClickStartRenovation() {
    // The flow is optional. Without it the player gets a notice, and the same pattern guards the
    // handlers below.
    if (!_renovationBuildEnterFlow) return _alert->Pop_NotYetImplemented();
    _flow.Run([this] { return _renovationBuildEnterFlow->EnterAsync(Segment()); });
}

void UIAttractionDetailPanelPresenter::HandleOnClickPipoPlacementMode() {
    if (!_buildModeStarter) return _alert->Pop_NotYetImplemented();
    _flow.Run([this] {
        return _buildModeStarter->StartAttractionPipoPlacementModeAsync(Segment(),
                                                                        (*_pipoMannequinRecordSet)[Segment()->Guid]);
    });
}

void UIAttractionDetailPanelPresenter::HandleOnClickShowUsedBlockList() {
    if (!_blockListPopupOpener) return _alert->Pop_NotYetImplemented();
    // A segment without a structure opens the list with a default StructureModel instead of
    // reading an empty optional.
    _flow.Run([this] { return _blockListPopupOpener->OpenAsync(Segment()->Structure.value_or(StructureModel())); });
}

void UIAttractionDetailPanelPresenter::OnClickShareTimelapse() {
    if (!_shareAttractionPopupOpener) return _alert->Pop_NotYetImplemented();
    _flow.Run([this] { return ShareAsync(); });
}

Task<> UIAttractionDetailPanelPresenter::ShareAsync() {
    // Both are copied before the exit because the panel may be purged or show something else
    // afterwards. After the first wait no member is read.
    const auto segment = Segment();
    const auto share = _shareAttractionPopupOpener;
    // The panel has to be left first; the popup opens only once the exit has finished.
    co_await _panelExit->ExitAsync();
    co_await share->OpenAsync(segment, nullptr);
}

void UIAttractionDetailPanelPresenter::Describe(ComponentRecord<UIAttractionDetailPanelPresenter>& record) {
    using Self = UIAttractionDetailPanelPresenter;
    // The injected members are those that start as nullptr or as an Optional in the header.
    // _lightWall and _flow are missing from the lists because the panel makes them itself.
    record.Extends<UIBuildingDetailPanel>();
    record.Fields<&Self::_makers, &Self::_facts, &Self::_signatureState, &Self::_fillCompleteReward>();
    record.Operations<&Self::HandleOnClickSetSignature, &Self::HandleOnClickStartRenovation,
                      &Self::HandleOnClickPipoPlacementMode, &Self::HandleOnClickShowUsedBlockList,
                      &Self::OnClickShareTimelapse>();
    record.Injects<&Self::_segmentRecordSet, &Self::_pipoMannequinRecordSet, &Self::_navigator,
                   &Self::_attractionPanelOpener, &Self::_buildingManagementApi, &Self::_transactor, &Self::_lightWalls,
                   &Self::_alert, &Self::_noticeOpener, &Self::_textRepo, &Self::_panelExit,
                   &Self::_renovationBuildEnterFlow, &Self::_buildModeStarter, &Self::_blockListPopupOpener,
                   &Self::_shareAttractionPopupOpener>();
}

namespace {
const RegisterComponent<UIAttractionDetailPanelPresenter> registeredUIAttractionDetailPanelPresenter;
}

}
